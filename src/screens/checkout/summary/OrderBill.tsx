/*
 * Writes the rows of an order's costs, its total, and notes on included taxes and a refused
 * coupon. `costsOf` gives the rows, but the total is the checkout's `charge`. A difference between
 * the two gets a rounding row, so that the bill adds up.
 */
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
  const { charge, quote } = useCheckout()
  const { tax, isTotalKnown, unknownAmount } = quote
  const { items, includedTax } = costsOf(cart, tax)
  const write = (amounts: readonly number[]) => app.billTexts(amounts, { isExact: true })
  const total = isTotalKnown
    ? { label: S.total, note: app.ownChargeText(charge), amount: app.chargeText(charge) }
    : { label: S.total, amount: unknownAmount }
  // The shop rounds, and not every gateway takes the last digit.
  const sum = items.reduce((sum, { amount = 0 }) => sum + amount, 0)
  // Compares the written texts, so a difference too small to be seen makes no row. Written with
  // two decimals, a charge of 110.15 against a sum of 110.16 gives a row of -0.01. Before the
  // total is known, absent amounts count as 0 in the sum, so nothing is compared.
  const isRounded = isTotalKnown && app.chargeText(charge) !== app.chargeText(sum)
  const rounding = isRounded ? [{ label: S.rounding, amount: charge - sum }] : []
  return (
    <>
      <Bill
        rows={billRows([...items, ...rounding], write, unknownAmount)}
        total={isBigScreen() ? total : undefined}
      />
      {includedTax > 0 && <p className={styles.note}>{S.includesTax(app.chargeText(includedTax))}</p>}
      {cart.coupon.refusal && <p className={styles.note}>{cart.coupon.refusal}</p>}
    </>
  )
})
