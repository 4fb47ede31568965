import { observer } from 'mobx-react-lite'
import { paymentSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { Bill } from '@/kit/Bill'
import { ListCard } from '@/kit/ListRow'
import styles from './OrderDetail.module.css'

/** How the total of an order comes about, and how it is paid. */
export const OrderSums = observer(function OrderSums({ order }: { order: Order }) {
  const { lineItems, discount, shippingLines, fees, taxes, totalTax, total, paymentMethodTitle } = order
  const rows: { label: string; note?: string | undefined; amount: number; isShipping?: boolean }[] = [
    {
      label: S.subtotal,
      note: discount > 0 ? `${S.discount}: ${order.billTexts([-discount])[0]}` : undefined,
      amount: lineItems.reduce((sum, item) => sum + item.total, 0),
    },
    ...(paymentSettings.EnableShipping ? shippingLines : []).map(({ title, cost }) => ({
      label: S.shipping,
      note: title,
      amount: cost,
      isShipping: true,
    })),
    ...fees.map(({ title, cost }) => ({ label: title, note: undefined, amount: cost })),
    ...(taxes.length > 0 ? taxes : [{ title: S.tax, cost: totalTax }]).map(({ title, cost }) => ({
      label: title,
      note: undefined,
      amount: cost,
    })),
  ]
  const texts = order.billTexts(rows.map(({ amount }) => amount))
  return (
    <ListCard>
      <div className={styles.card}>
        <Bill
          rows={rows.map(({ label, note, amount, isShipping }, i) => ({
            label,
            note,
            amount: isShipping && amount === 0 ? S.free : texts[i],
            less: amount < 0,
          }))}
          total={{ label: S.total, note: paymentMethodTitle || undefined, amount: order.priceText(total) }}
        />
      </div>
    </ListCard>
  )
})
