import { Fragment, useEffect, useRef, useState } from 'react'
import { formatDuration } from '@/common/tools/formatDuration'
import { DAY } from '@/common/tools/milliseconds'
import styles from './Countdown.module.css'
import { countdownParts } from './countdownParts'
import { usePageShown } from './page/PageShown'

interface CountdownProps {
  /** The time left, in milliseconds, when the view first shows. */
  duration: number
}

/** Hours, minutes and seconds that run down to nothing; whole days while there are more than two. */
export function Countdown({ duration }: CountdownProps) {
  const end = useRef({ duration: NaN, at: 0 })
  const [left, setLeft] = useState(duration)
  const isShown = usePageShown()

  useEffect(() => {
    // The time runs on while the page is covered.
    if (end.current.duration !== duration) end.current = { duration, at: Date.now() + duration }
    if (!isShown) return
    let timer: ReturnType<typeof setTimeout>
    const tick = () => {
      const time = end.current.at - Date.now()
      setLeft(time)
      // Wakes up when the next second begins, so that none is skipped.
      if (time > 0) timer = setTimeout(tick, time % 1000 || 1000)
    }
    tick()
    return () => clearTimeout(timer)
  }, [duration, isShown])

  if (left > 2 * DAY)
    return <span className={styles.days}>{formatDuration(Math.floor(left / DAY), 'day')}</span>
  const parts = countdownParts(left)
  if (!parts) return null
  return (
    <span className={styles.countdown} role="timer">
      {parts.map((part, i) => (
        // oxlint-disable-next-line react/no-array-index-key -- their places are what they are
        <Fragment key={i}>
          {i > 0 && <i>:</i>}
          <b>{String(part).padStart(2, '0')}</b>
        </Fragment>
      ))}
    </span>
  )
}
