import { observer } from 'mobx-react-lite'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Bill } from '@/kit/Bill'
import { billRows } from '@/widgets/billRows'
import { useCheckout } from '../CheckoutContext'
import { costsOf } from './costsOf'
import styles from './OrderBill.module.css'

/** What the order costs. On a phone the total stays in sight at the foot of the page. */
export const OrderBill = observer(function OrderBill() {
  const { app, cart } = useModels()
  const { tax, isTotalKnown, unknownAmount } = useCheckout().quote
  const { items, includedTax } = costsOf(cart, tax)
  const write = (amounts: readonly number[]) => app.billTexts(amounts, { isExact: true })
  const cost = cart.getTotal()
  const total = isTotalKnown
    ? { label: S.total, note: app.ownChargeText(cost), amount: app.chargeText(cost) }
    : { label: S.total, amount: unknownAmount }
  return (
    <>
      <Bill rows={billRows(items, write, unknownAmount)} total={isBigScreen() ? total : undefined} />
      {includedTax > 0 && <p className={styles.note}>{S.includesTax(app.chargeText(includedTax))}</p>}
      {cart.coupon.refusal && <p className={styles.note}>{cart.coupon.refusal}</p>}
    </>
  )
})
