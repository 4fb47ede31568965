import { observer } from 'mobx-react-lite'
import { paymentSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { Bill } from '@/kit/Bill'
import { ListCard } from '@/kit/list/ListRow'
import { billRows, type Cost } from '@/widgets/billRows'
import styles from './OrderDetail.module.css'

/** How the total of an order comes about, and how it is paid. */
export const OrderSums = observer(function OrderSums({ order }: { order: Order }) {
  const { lineItems, discount, shippingLines, fees, taxes, totalTax, total, paymentMethodTitle } = order
  const named = ({ title, cost }: { title: string; cost: number }): Cost => ({ label: title, amount: cost })
  const costs: Cost[] = [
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
    ...fees.map(named),
    ...(taxes.length > 0 ? taxes : [{ title: S.tax, cost: totalTax }]).map(named),
  ]
  return (
    <ListCard>
      <div className={styles.card}>
        <Bill
          rows={billRows(costs, (amounts) => order.billTexts(amounts))}
          total={{ label: S.total, note: paymentMethodTitle || undefined, amount: order.priceText(total) }}
        />
      </div>
    </ListCard>
  )
})
