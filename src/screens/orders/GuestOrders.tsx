import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { ListCard, ListRow } from '@/kit/ListRow'
import { dayAndTime } from './orderDates'
import styles from './GuestOrders.module.css'
import { OrderedPicture } from './OrderedPicture'

/** What was ordered on this device without an account. */
export const GuestOrders = observer(function GuestOrders() {
  const { items } = useModels().guestOrder
  if (items.length === 0) return null
  return (
    <ListCard title={S.yourOrders}>
      {items.map(({ number, createdAt, lineItems }) => (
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
