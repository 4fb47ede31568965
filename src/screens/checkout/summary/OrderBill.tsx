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
  const texts = app.billTexts(
    items.map(({ amount = 0 }) => amount),
    { isExact: true },
  )
  const total = isTotalKnown ? app.chargeText(cart.getTotal()) : unknownAmount
  return (
    <>
      <Bill
        rows={items.map(({ label, note, amount, isShipping }, index) => ({
          label,
          note,
          amount: amount === undefined ? unknownAmount : isShipping && amount === 0 ? S.free : texts[index],
          less: amount !== undefined && amount < 0,
        }))}
        total={isBigScreen() ? { label: S.total, amount: total } : undefined}
      />
      {includedTax > 0 && <p className={styles.note}>{S.includesTax(app.chargeText(includedTax))}</p>}
      {cart.coupon.refusal && <p className={styles.note}>{cart.coupon.refusal}</p>}
    </>
  )
})
