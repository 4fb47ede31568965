import { useEffect, useRef, useState, type PointerEvent } from 'react'
import { classes } from '../classes'
import { Icon } from '../Icon'
import { resumePage } from '../offerFocus'
import styles from './NoticeBar.module.css'
import { noticeBoard, type Notice } from './noticeBoard'

interface NoticeBarProps {
  notice: Notice
  place: 'top' | 'bottom'
}

/** How far a finger has to push it aside. */
const SWIPE_DISTANCE = 72

/** What a shopper does with a finger, a mouse, a keyboard, a screen reader and the phone's way back. */
const ACTIONS = ['pointerdown', 'wheel', 'keydown', 'click', 'popstate']

export function NoticeBar({ notice, place }: NoticeBarProps) {
  const bar = useRef<HTMLDivElement>(null)
  const start = useRef<number>(undefined)
  const [leaving, setLeaving] = useState(false)

  useEffect(() => {
    const next = new AbortController()
    const leave = () => setLeaving(true)
    const leaveLater = () => {
      if (!notice.action) return leave()
      // Nobody has to be quick for its button, and least of all with a screen reader: it stays until the shopper does
      // something else. To hear where it is, or to look for it, isn't an action.
      for (const action of ACTIONS)
        addEventListener(action, (event) => event.composedPath().includes(bar.current!) || leave(), {
          signal: next.signal,
          capture: true,
          passive: true,
        })
    }
    const timer = setTimeout(leaveLater, notice.duration)
    return () => {
      clearTimeout(timer)
      next.abort()
    }
  }, [notice])

  // Once it has faded out. There is nothing to wait for where nothing moves, or before it has come in.
  useEffect(() => {
    if (!leaving) return
    const fading = bar.current?.getAnimations().map(({ finished }) => finished) ?? []
    void Promise.allSettled(fading).then(() => noticeBoard.hide(notice))
  }, [notice, leaving])

  const move = (event: PointerEvent<HTMLDivElement>) => {
    if (start.current === undefined) return
    bar.current?.style.setProperty('--pushed', `${event.clientX - start.current}px`)
    bar.current?.toggleAttribute('data-pushed', true)
  }
  const release = (event: PointerEvent<HTMLDivElement>) => {
    const pushed = event.clientX - (start.current ?? event.clientX)
    start.current = undefined
    bar.current?.removeAttribute('data-pushed')
    const away = Math.abs(pushed) > SWIPE_DISTANCE
    bar.current?.style.setProperty('--pushed', away ? `${Math.sign(pushed) * 110}vw` : '0px')
    if (away) setLeaving(true)
  }

  return (
    <div
      ref={bar}
      className={classes(
        styles.bar,
        styles[place],
        notice.kind && styles[notice.kind],
        leaving && styles.leaving,
      )}
      onPointerDown={(event) => {
        start.current = event.clientX
      }}
      onPointerMove={move}
      onPointerUp={release}
      onPointerCancel={release}
    >
      {notice.kind && <Icon name={notice.kind === 'error' ? 'alert_circle' : 'check_circle'} />}
      <span className={styles.texts}>
        {notice.title !== undefined && <strong>{notice.title}</strong>}
        {notice.text}
      </span>
      {notice.action && (
        <button
          type="button"
          className={styles.action}
          ref={notice.action.isNext ? focus : undefined}
          onClick={({ currentTarget }) => {
            notice.action?.onClick()
            setLeaving(true)
            currentTarget.blur()
            resumePage()
          }}
        >
          {notice.action.label}
        </button>
      )}
    </div>
  )
}

const focus = (button: HTMLButtonElement | null) => button?.focus()
