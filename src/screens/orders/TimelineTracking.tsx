import { observer } from 'mobx-react-lite'
import { shortDate } from '@/common/tools/dates'
import type { Order } from '@/entities/Order'
import { classes } from '@/kit/classes'
import { orderSteps } from './orderSteps'
import styles from './TimelineTracking.module.css'

/** How far an order is: its steps below each other, or beside each other where there is room. */
export const TimelineTracking = observer(function TimelineTracking({ order }: { order: Order }) {
  const steps = orderSteps(order)
  const current = steps.findLastIndex(({ isReached }) => isReached)
  return (
    <ol className={styles.steps}>
      {steps.map(({ title, isReached, date }, i) => (
        <li
          key={title}
          className={classes(styles.step, isReached && styles.reached)}
          aria-current={i === current ? 'step' : undefined}
        >
          <span className={styles.number}>{i + 1}</span>
          <span className={styles.texts}>
            <span className={styles.title}>{title}</span>
            {date && (
              <time className={styles.date} dateTime={date.toISOString()}>
                {shortDate(date)}
              </time>
            )}
          </span>
        </li>
      ))}
    </ol>
  )
})
