import { observer } from 'mobx-react-lite'
import { useId, type ReactNode } from 'react'
import { dateAndTime } from '@/common/tools/dates'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { SharedPicture, VendeloNavigate } from '@/routes'
import { Skeleton } from '@/kit/Skeleton'
import { Tag } from '@/kit/Tag'
import { OrderedPicture } from './OrderedPicture'
import styles from './OrderListItem.module.css'
import { lookOf } from './orderStatus'

interface OrderListItemProps {
  order: Order
  /** Others have ordered it from the shopper's store. */
  ofStore?: boolean
}

/** An order in few words; a tap opens it. */
export const OrderListItem = observer(function OrderListItem({ order, ofStore }: OrderListItemProps) {
  const picture = useId()
  const { id, number, status, createdAt, billing } = order
  const [first, second] = order.lineItems
  const place = [billing?.city, billing?.country].filter(Boolean).join(', ')
  return (
    <button
      type="button"
      className={styles.card}
      onClick={() => void VendeloNavigate.pushNamed('/order-detail', { id, order, ofStore, picture })}
    >
      <span className={styles.goods}>
        {first && (
          <span className={styles.pictures}>
            {second && <OrderedPicture item={second} className={styles.behind} />}
            <SharedPicture name={picture}>
              <OrderedPicture item={first} className={styles.front} />
            </SharedPicture>
          </span>
        )}
        <span className={styles.texts}>
          {first && <span className={styles.name}>{first.name}</span>}
          <bdi className={styles.who}>{[billing?.firstName, place].filter(Boolean).join(' | ')}</bdi>
          {ofStore && <bdi className={styles.who}>{order.paymentMethodTitle}</bdi>}
          <span className={styles.when}>
            {createdAt && (
              <span>
                {S.createdOn.trim()} <bdi>{dateAndTime(createdAt)}</bdi>
              </span>
            )}
            <span className={styles.number}>
              <b>
                {S.orderNo} <bdi>{number}</bdi>
              </b>
              {status && <Tag tone={lookOf(status).tone}>{lookOf(status).name()}</Tag>}
            </span>
          </span>
        </span>
      </span>
      <span className={styles.cells}>
        <OrderCell label={S.total}>{order.priceText(order.total)}</OrderCell>
        <OrderCell label={S.tax}>{order.priceText(order.totalTax)}</OrderCell>
        <OrderCell label={S.Qty}>{order.quantity}</OrderCell>
      </span>
    </button>
  )
})

function OrderCell({ label, children }: { label: string; children: ReactNode }) {
  return (
    <span className={styles.cell}>
      <span className={styles.label}>{label}</span>
      <span className={styles.value}>{children}</span>
    </span>
  )
}

/** Holds the place of an order that is still on its way. */
export function OrderListLoadingItem() {
  return (
    <div className={styles.card}>
      <span className={styles.goods}>
        <Skeleton width={72} height={72} radius="var(--radius-m)" />
        <span className={styles.texts}>
          <Skeleton width="80%" height={16} />
          <Skeleton width="50%" height={12} />
          <Skeleton width="65%" height={12} />
          <Skeleton width="45%" height={12} />
        </span>
      </span>
      <span className={styles.cells}>
        {['total', 'tax', 'quantity'].map((cell) => (
          <span key={cell} className={styles.cell}>
            <Skeleton width={32} height={10} />
            <Skeleton width="80%" height={22} />
          </span>
        ))}
      </span>
    </div>
  )
}
