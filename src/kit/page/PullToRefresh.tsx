import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { classes } from '../classes'
import { Ring } from '../Spinner'
import styles from './PullToRefresh.module.css'

interface PullToRefreshProps {
  onRefresh: () => Promise<unknown>
  children: ReactNode
}

/** How far the content has to be pulled. */
const PULL_DISTANCE = 72

/** Lets the content be pulled down at the top of its scroller, to load it again. */
export function PullToRefresh({ onRefresh, children }: PullToRefreshProps) {
  const area = useRef<HTMLDivElement>(null)
  const [busy, setBusy] = useState(false)
  const refresh = useEffectEvent(async () => {
    setBusy(true)
    try {
      await onRefresh()
    } finally {
      setBusy(false)
    }
  })

  useEffect(() => {
    const content = area.current
    const scroller = content?.closest<HTMLElement>('[data-scroller]')
    if (!content || !scroller || busy) return
    let start: Touch | undefined
    let pulled = 0

    const pull = (distance: number) => {
      // Like a rubber band: the further the pull, the less the content follows.
      pulled = distance <= 0 ? 0 : 160 * (1 - Math.exp(-distance / 200))
      content.style.setProperty('--pulled', `${pulled}px`)
      content.style.setProperty('--part', String(Math.min(1, pulled / PULL_DISTANCE)))
      content.toggleAttribute('data-pulled', pulled > 0)
    }
    const onMove = (event: TouchEvent) => {
      const touch = event.touches[0]
      if (!start || !touch) return
      const down = touch.clientY - start.clientY
      const aside = Math.abs(touch.clientX - start.clientX)
      if (pulled === 0 && (down <= 0 || aside > down || scroller.scrollTop > 0)) return end()
      if (event.cancelable) event.preventDefault()
      pull(down)
    }
    const end = () => {
      scroller.removeEventListener('touchmove', onMove)
      start = undefined
      const far = pulled >= PULL_DISTANCE
      // Only after a pull: new values make the browser restyle the whole page, and this runs at every tap.
      if (pulled > 0) pull(0)
      if (far) void refresh()
    }
    // Scrolling stays free of this listener's work unless the finger comes down at the very top.
    const onStart = (event: TouchEvent) => {
      if (scroller.scrollTop > 0 || event.touches.length !== 1) return
      start = event.touches[0]
      scroller.addEventListener('touchmove', onMove, { passive: false })
    }
    scroller.addEventListener('touchstart', onStart, { passive: true })
    scroller.addEventListener('touchend', end)
    scroller.addEventListener('touchcancel', end)
    return () => {
      end()
      scroller.removeEventListener('touchstart', onStart)
      scroller.removeEventListener('touchend', end)
      scroller.removeEventListener('touchcancel', end)
    }
  }, [busy])

  return (
    <div ref={area} className={classes(styles.area, busy && styles.busy)}>
      <div className={styles.mark}>
        <Ring className={styles.ring} />
      </div>
      <div className={styles.content}>{children}</div>
    </div>
  )
}
