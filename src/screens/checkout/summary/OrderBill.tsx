import { observer } from 'mobx-react-lite'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Bill } from '@/kit/Bill'
import { useCheckout } from '../CheckoutContext'
import { billOf } from './billOf'
import styles from './OrderBill.module.css'

/** What the order costs. On a phone the total stays in sight at the foot of the page. */
export const OrderBill = observer(function OrderBill() {
  const { app, cart } = useModels()
  const { tax, isTotalKnown, unknownAmount } = useCheckout()
  const { items, includedTax } = billOf(cart, tax)
  const texts = app.billTexts(items.map(({ amount = 0 }) => amount))
  const total = isTotalKnown ? app.priceText(cart.getTotal()) : unknownAmount
  return (
    <>
      <Bill
        rows={items.map(({ label, note, amount }, index) => ({
          label,
          note,
          amount: amount === undefined ? unknownAmount : texts[index],
          less: amount !== undefined && amount < 0,
        }))}
        total={isBigScreen() ? { label: S.total, amount: total } : undefined}
      />
      {includedTax && <p className={styles.note}>{S.includesTax(app.priceText(includedTax))}</p>}
      {cart.coupon.refusal && <p className={styles.note}>{cart.coupon.refusal}</p>}
    </>
  )
})
