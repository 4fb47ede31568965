/*
 * Shows a label beside its child through one piece of state: while `target` holds the child's
 * rectangle the label is rendered, and `undefined` removes it. The pointer handlers on the wrapper
 * go through `after`, which sets that state from a single shared timer. The label goes into
 * `document.body`, where its ref callback measures it and moves it into place.
 */
import { useEffect, useRef, useState, type PointerEvent, type ReactNode } from 'react'
import { createPortal } from 'react-dom'
import styles from './Tooltip.module.css'
import { tooltipPlace } from './tooltipPlace'

interface TooltipProps {
  /** Without one there is no tip. */
  message: string | undefined
  /** One element. */
  children: ReactNode
}

/** How long a finger has to rest, and how long the words stay after it, in milliseconds. */
const LONG_PRESS = 400
const VISIBLE_AFTER_PRESS = 1500

/** Says what something is called while the mouse is on it, and when a finger rests on it. */
export function Tooltip({ message, children }: TooltipProps) {
  const [target, setTarget] = useState<DOMRect>()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  useEffect(() => {
    // Listens only while a label shows. Capturing on the window hears the press or wheel before
    // handlers further down can stop it.
    if (!target) return
    const hide = () => setTarget(undefined)
    const events = ['pointerdown', 'wheel'] as const
    events.forEach((event) => addEventListener(event, hide, { capture: true, passive: true }))
    return () => events.forEach((event) => removeEventListener(event, hide, { capture: true }))
  }, [target])

  const after = (time: number, next: DOMRect | undefined) => {
    // The latest event wins: a finger lifted after 200 ms cancels the pending 400 ms timer, so no
    // label appears.
    clearTimeout(timer.current)
    if (message) timer.current = setTimeout(() => setTarget(next), time)
  }
  // Measured during the event, because `currentTarget` is gone once the timer fires.
  const placeOf = ({ currentTarget }: PointerEvent) =>
    currentTarget.firstElementChild?.getBoundingClientRect()
  return (
    <span
      className={styles.child}
      onPointerEnter={(event) => event.pointerType === 'mouse' && after(0, placeOf(event))}
      onPointerLeave={(event) => event.pointerType === 'mouse' && after(0, undefined)}
      onPointerDown={(event) => event.pointerType !== 'mouse' && after(LONG_PRESS, placeOf(event))}
      onPointerUp={(event) =>
        event.pointerType !== 'mouse' && after(target ? VISIBLE_AFTER_PRESS : 0, undefined)
      }
      onPointerCancel={() => after(0, undefined)}
    >
      {children}
      {target &&
        createPortal(
          <span
            ref={(label) => {
              // React passes null when the label goes away.
              if (!label) return
              const size = { width: label.offsetWidth, height: label.offsetHeight }
              const { left, top } = tooltipPlace(target, size, { width: innerWidth, height: innerHeight })
              label.style.translate = `${left}px ${top}px`
            }}
            role="tooltip"
            className={styles.label}
          >
            {message}
          </span>,
          document.body,
        )}
    </span>
  )
}
