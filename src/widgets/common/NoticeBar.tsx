import { useEffect, useRef, useState, type PointerEvent } from 'react'
import { classes } from './classes'
import { Icon } from './Icon'
import styles from './NoticeBar.module.css'
import { noticeBoard, type Notice } from './noticeBoard'

interface NoticeBarProps {
  notice: Notice
  place: 'top' | 'bottom'
}

/** How far a finger has to push it aside. */
const FAR = 72

export function NoticeBar({ notice, place }: NoticeBarProps) {
  const bar = useRef<HTMLOutputElement>(null)
  const start = useRef<number>(undefined)
  const [leaving, setLeaving] = useState<Notice>()

  useEffect(() => {
    const timer = setTimeout(() => setLeaving(notice), notice.duration)
    return () => clearTimeout(timer)
  }, [notice])

  const move = (event: PointerEvent<HTMLOutputElement>) => {
    if (start.current === undefined) return
    bar.current?.style.setProperty('--pushed', `${event.clientX - start.current}px`)
  }
  const release = (event: PointerEvent<HTMLOutputElement>) => {
    const pushed = event.clientX - (start.current ?? event.clientX)
    start.current = undefined
    const away = Math.abs(pushed) > FAR
    bar.current?.style.setProperty('--pushed', away ? `${Math.sign(pushed) * 110}vw` : '0px')
    if (away) setLeaving(notice)
  }

  return (
    <output
      ref={bar}
      className={classes(
        styles.bar,
        styles[place],
        notice.kind && styles[notice.kind],
        leaving === notice && styles.leaving,
      )}
      onPointerDown={(event) => {
        start.current = event.clientX
      }}
      onPointerMove={move}
      onPointerUp={release}
      onPointerCancel={release}
      onTransitionEnd={(event) => {
        if (leaving === notice && event.propertyName === 'opacity') noticeBoard.hide(notice)
      }}
    >
      {notice.kind && <Icon name={notice.kind === 'error' ? 'alert_circle' : 'check_circle'} />}
      <div className={styles.texts}>
        {notice.title !== undefined && <strong>{notice.title}</strong>}
        <p>{notice.text}</p>
      </div>
      {notice.action && (
        <button
          type="button"
          className={styles.action}
          onClick={() => {
            notice.action?.onClick()
            setLeaving(notice)
          }}
        >
          {notice.action.label}
        </button>
      )}
    </output>
  )
}
