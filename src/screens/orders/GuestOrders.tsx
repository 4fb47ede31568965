import { observer } from 'mobx-react-lite'
import { dateAndTime } from '@/common/tools/dates'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Empty } from '@/kit/Empty'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import styles from './GuestOrders.module.css'
import { OrderedPicture } from './OrderedPicture'

/** What was ordered on this device without an account. */
export const GuestOrders = observer(function GuestOrders() {
  const { app, guestOrder } = useModels()
  const { items } = guestOrder
  // Whoever can sign in may find some there.
  if (items.length === 0) return app.lacksPlugin && <Empty icon="package" title={S.noOrders} />
  return (
    <ListCard title={S.yourOrders}>
      {items.map(({ number, createdAt, lineItems }) => (
        <ListRow
          key={`${number} ${createdAt?.getTime()}`}
          start={lineItems[0] && <OrderedPicture item={lineItems[0]} className={styles.picture} />}
          title={lineItems.map(({ name, quantity }) => `${quantity} × ${name}`).join(', ')}
          subtitle={
            <>
              {S.orderNo} <bdi>{number}</bdi>
              {createdAt && <> · {dateAndTime(createdAt)}</>}
            </>
          }
        />
      ))}
    </ListCard>
  )
})
