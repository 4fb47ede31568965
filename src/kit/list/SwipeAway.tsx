import { useRef, type PointerEvent, type ReactNode, type Ref } from 'react'
import { textDirection } from '@/messages/locale'
import { Icon } from '../Icon'
import styles from './SwipeAway.module.css'

interface SwipeAwayProps {
  onRemove: () => void
  ref?: Ref<HTMLDivElement>
  children: ReactNode
}

/** How much of its width a finger has to push the entry, or how fast, in pixels a millisecond. */
const REMOVE_DISTANCE = 0.4
const REMOVE_SPEED = 0.5

/** An entry of a list that a finger pushes out towards the start of the line. */
export function SwipeAway({ onRemove, ref, children }: SwipeAwayProps) {
  const touch = useRef<{ x: number; time: number }>(undefined)

  const begin = ({ pointerType, clientX, timeStamp }: PointerEvent) => {
    if (pointerType === 'touch') touch.current = { x: clientX, time: timeStamp }
  }
  const move = ({ currentTarget: entry, clientX }: PointerEvent<HTMLElement>) => {
    if (!touch.current) return
    entry.toggleAttribute('data-pushed', true)
    entry.style.setProperty('--pushed', `${pushed(touch.current.x, clientX)}px`)
  }
  const end = ({ type, currentTarget: entry, clientX, timeStamp }: PointerEvent<HTMLElement>) => {
    if (!touch.current) return
    const way = pushed(touch.current.x, clientX)
    const isFast = way > 40 && way / (timeStamp - touch.current.time) > REMOVE_SPEED
    touch.current = undefined
    entry.removeAttribute('data-pushed')
    if (type === 'pointerup' && (isFast || way > entry.offsetWidth * REMOVE_DISTANCE)) onRemove()
    else entry.style.removeProperty('--pushed')
  }

  return (
    <div
      ref={ref}
      className={styles.entry}
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={end}
      onPointerCancel={end}
    >
      <div className={styles.ground}>
        <Icon name="trash_2" />
      </div>
      <div className={styles.content}>{children}</div>
    </div>
  )
}

/** How far the finger has pushed the entry towards the start of the line; 0 for the other direction. */
function pushed(from: number, to: number): number {
  return Math.max(textDirection() === 'rtl' ? to - from : from - to, 0)
}
