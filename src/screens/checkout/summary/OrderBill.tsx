import { observer } from 'mobx-react-lite'
import { paymentSettings } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import type { CartModel } from '@/models/cart/CartModel'
import type { TaxModel } from '../TaxModel'
import { useModels } from '@/models/useModels'
import { Bill } from '@/kit/Bill'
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
  const { tax, isTotalKnown, unknownAmount } = useCheckout()
  const items: Item[] = [
    { label: S.subtotal, amount: cart.getSubTotal() },
    ...less(S.discount, Math.min(cart.getCouponCost(), cart.getSubTotal())),
    ...shipping(cart),
    ...taxes(tax),
    ...less(S.cartDiscount, cart.rewardTotal),
  ]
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
      {cart.coupon.refusal && <p className={styles.refusal}>{cart.coupon.refusal}</p>}
    </>
  )
})

function less(label: string, amount: number): Item[] {
  return amount > 0 ? [{ label, amount: -amount }] : []
}

function shipping({ selectedShippingMethods }: CartModel): Item[] {
  if (!paymentSettings.EnableShipping) return []
  if (selectedShippingMethods.length === 0) return [{ label: S.shipping, amount: undefined }]
  return selectedShippingMethods.flatMap(({ store, shippingMethods: [method] }) =>
    method ? { label: method.title, note: store?.name.trim() || undefined, amount: method.cost } : [],
  )
}

function taxes({ items, total }: TaxModel): Item[] {
  if (total !== undefined && items.length > 0)
    return items.map(({ title, amount }) => ({ label: title, amount }))
  return total === 0 ? [] : [{ label: S.tax, amount: total }]
}
