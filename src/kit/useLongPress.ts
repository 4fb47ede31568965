import { useEffect, useRef, type PointerEvent } from 'react'

/** As on phones, in milliseconds. */
const LONG_PRESS = 500
/** A second tap within this time makes a double tap. */
const DOUBLE_TAP = 350
/** A finger that moves further than this, in pixels, scrolls. */
const MAX_MOVE = 10

/** For a button with a second meaning: a tap does one thing, a double tap or a long press another. */
export function useLongPress({ onTap, onLongPress }: { onTap: () => void; onLongPress: () => void }) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const start = useRef({ x: 0, y: 0 })
  const lastTap = useRef(-DOUBLE_TAP)
  const isLong = useRef(false)
  const release = () => clearTimeout(timer.current)
  useEffect(() => release, [])
  return {
    onPointerDown({ clientX: x, clientY: y }: PointerEvent) {
      start.current = { x, y }
      isLong.current = false
      timer.current = setTimeout(() => {
        isLong.current = true
        onLongPress()
      }, LONG_PRESS)
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      if (Math.hypot(clientX - start.current.x, clientY - start.current.y) > MAX_MOVE) release()
    },
    onPointerUp: release,
    onPointerCancel: release,
    onClick() {
      // Lifting the finger after a long press is no tap.
      if (isLong.current) return void (isLong.current = false)
      const now = performance.now()
      const isDouble = now - lastTap.current < DOUBLE_TAP
      lastTap.current = isDouble ? -DOUBLE_TAP : now
      if (isDouble) onLongPress()
      else onTap()
    },
    // The phone's own menu for pictures.
    onContextMenu: (event: { preventDefault: () => void }) => event.preventDefault(),
  }
}
