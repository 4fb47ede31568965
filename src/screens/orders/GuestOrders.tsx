import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { loadGuestOrders } from '@/models/guestOrders'
import { Loaded } from '@/models/tools/Loaded'
import { useAfterFirstLayout } from '@/routes'
import { ListCard, ListRow } from '@/kit/ListRow'
import { dayAndTime } from './orderDates'
import styles from './GuestOrders.module.css'
import { OrderedPicture } from './OrderedPicture'

/** What was ordered on this device without an account. */
export const GuestOrders = observer(function GuestOrders() {
  const [orders] = useState(() => new Loaded<Order[]>())
  useAfterFirstLayout(() => void orders.load(loadGuestOrders))
  if (!orders.value?.length) return null
  return (
    <ListCard title={S.yourOrders}>
      {orders.value.map(({ number, createdAt, lineItems }) => (
        <ListRow
          key={`${number} ${createdAt?.getTime()}`}
          start={lineItems[0] && <OrderedPicture item={lineItems[0]} className={styles.picture} />}
          title={lineItems.map(({ name, quantity }) => `${quantity} × ${name}`).join(', ')}
          subtitle={
            <>
              {S.orderNo} <span dir="ltr">#{number}</span>
              {createdAt && <> · {dayAndTime(createdAt)}</>}
            </>
          }
        />
      ))}
    </ListCard>
  )
})
