import { observer } from 'mobx-react-lite'
import { shortDate } from '@/common/tools/dates'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import type { OrderNote } from '@/entities/OrderNote'
import { HtmlContent } from '@/kit/html/HtmlContent'
import styles from './OrderNotes.module.css'

interface OrderNotesProps {
  order: Order
  notes: readonly OrderNote[] | undefined
  /** Others have ordered it from the shopper's store. */
  ofStore?: boolean | undefined
}

/** What the shopper and the shop wrote to each other about an order. */
export const OrderNotes = observer(function OrderNotes({ order, notes, ofStore }: OrderNotesProps) {
  if (!notes?.length && !order.customerNote) return null
  return (
    <section className={styles.notes}>
      <h2>{S.orderNotes}</h2>
      {notes?.map(({ id, note, dateCreated }) => (
        <div key={id} className={styles.note}>
          <HtmlContent html={note} className={styles.bubble} />
          {dateCreated && <time dateTime={dateCreated.toISOString()}>{shortDate(dateCreated)}</time>}
        </div>
      ))}
      {order.customerNote && (
        <div className={styles.own}>
          <p dir="auto" className={styles.bubble}>
            {order.customerNote}
          </p>
          <span>{ofStore ? order.billing?.firstName : S.yourNote}</span>
        </div>
      )}
    </section>
  )
})
