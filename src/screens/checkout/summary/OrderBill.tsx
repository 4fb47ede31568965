import { observer } from 'mobx-react-lite'
import { paymentSettings } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/generated/S'
import { useModels } from '@/models/useModels'
import { Bill } from '@/widgets/common/Bill'
import { useCheckout } from '../CheckoutContext'
import styles from './OrderBill.module.css'

interface Item {
  label: string
  note?: string | undefined
  /** Absent until the shop has said it. */
  amount: number | undefined
}

/** What the order costs. On a phone the total stays in sight at the foot of the page. */
export const OrderBill = observer(function OrderBill() {
  const { app, cart } = useModels()
  const { tax, isTotalKnown } = useCheckout()
  const items = [
    { label: S.subtotal, amount: cart.getSubTotal() },
    ...taken(S.discount, Math.min(cart.getCouponCost(), cart.getSubTotal())),
    ...shippingItems(),
    ...taxItems(),
    ...taken(S.cartDiscount, cart.rewardTotal),
  ]
  const unknown = tax.message && '–'
  const texts = app.billTexts(items.map(({ amount = 0 }) => amount))

  function shippingItems(): Item[] {
    if (!paymentSettings.EnableShipping) return []
    const chosen = cart.selectedShippingMethods.map(({ store, shippingMethods: [method] }) => ({
      label: method?.title ?? '',
      note: store?.name.trim() || undefined,
      amount: method?.cost ?? 0,
    }))
    return chosen.length > 0 ? chosen : [{ label: S.shipping, amount: undefined }]
  }

  function taxItems(): Item[] {
    if (tax.total === undefined) return [{ label: S.tax, amount: undefined }]
    if (tax.items.length > 0) return tax.items.map(({ title, amount }) => ({ label: title, amount }))
    return tax.total > 0 ? [{ label: S.tax, amount: tax.total }] : []
  }

  return (
    <>
      <Bill
        rows={items.map(({ label, note, amount }, index) => ({
          label,
          note,
          amount: amount === undefined ? unknown : texts[index],
          less: amount !== undefined && amount < 0,
        }))}
        total={
          isBigScreen()
            ? { label: S.total, amount: isTotalKnown ? app.priceText(cart.getTotal()) : unknown }
            : undefined
        }
      />
      {cart.coupon.refusal && <p className={styles.refusal}>{cart.coupon.refusal}</p>}
    </>
  )
})

function taken(label: string, amount: number): Item[] {
  return amount > 0 ? [{ label, amount: -amount }] : []
}
