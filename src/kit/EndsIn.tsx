import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { classes } from './classes'
import { Countdown } from './Countdown'
import styles from './EndsIn.module.css'
import { Skeleton } from './Skeleton'

interface EndsInProps {
  /** The time left, in milliseconds; absent until it is known. */
  duration: number | undefined
  className?: string | undefined
}

/** When a sale ends. Once it has ended the place stays, empty, so that the page doesn't jump. */
export const EndsIn = observer(function EndsIn({ duration, className }: EndsInProps) {
  return (
    <span className={classes(styles.ends, className)}>
      <span>{S.endsIn('').trim()}</span>
      {duration === undefined ? <Skeleton width={96} height={26} /> : <Countdown duration={duration} />}
    </span>
  )
})
