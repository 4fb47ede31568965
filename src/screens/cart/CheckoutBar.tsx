/*
 * Shows the total from cartSums beside the button that starts the checkout, and names the costs
 * that the total doesn't hold yet.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { cartSums } from './cartSums'
import styles from './CheckoutBar.module.css'
import { useCheckoutStart } from './useCheckoutStart'

/** What is to be paid, and the way to pay it. */
export const CheckoutBar = observer(function CheckoutBar() {
  const { app, cart } = useModels()
  const { isBusy, start } = useCheckoutStart()
  const { isUncertain } = cart.coupon
  const { total, tax } = cartSums(cart)
  // A tax of 0 proves nothing by itself: then each product has to say that its price includes tax.
  // With shipping needed, tax 0 and one product that doesn't say so, both shipping and tax stand
  // behind the plus signs.
  const includesTax = tax > 0 || (tax === 0 && cart.lines.every(({ product }) => product.includesTax))
  const later = [cart.needsShipping && S.shipping, !includesTax && S.tax].filter(Boolean)
  return (
    <div className={styles.bar}>
      <div className={styles.texts}>
        <span className={styles.label}>{S.total}</span>
        <output className={styles.total} aria-label={S.total} aria-busy={isUncertain}>
          {app.priceText(total)}
        </output>
        {later.length > 0 && <span className={styles.later}>+ {later.join(' + ')}</span>}
      </div>
      <Button size="l" className={styles.button} busy={isBusy} onClick={start}>
        {S.checkout}
      </Button>
    </div>
  )
})
