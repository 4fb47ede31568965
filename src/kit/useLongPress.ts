import { useEffect, useRef, type PointerEvent } from 'react'

/** After so many milliseconds a press is a long one, as on phones. */
const LONG = 500
/** A second tap within this time makes a double tap. */
const DOUBLE = 350
/** A finger that stays within so many pixels rests. */
const STILL = 10

/** For a button with a second meaning: a tap does one thing, a double tap or a long press another. */
export function useHold({ onTap, onHold }: { onTap: () => void; onHold: () => void }) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const start = useRef({ x: 0, y: 0 })
  const lastTap = useRef(-DOUBLE)
  const isHeld = useRef(false)
  const release = () => clearTimeout(timer.current)
  useEffect(() => release, [])
  return {
    onPointerDown({ clientX: x, clientY: y }: PointerEvent) {
      start.current = { x, y }
      isHeld.current = false
      timer.current = setTimeout(() => {
        isHeld.current = true
        onHold()
      }, LONG)
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      if (Math.hypot(clientX - start.current.x, clientY - start.current.y) > STILL) release()
    },
    onPointerUp: release,
    onPointerCancel: release,
    onClick() {
      // Lifting the finger after a long press is no tap.
      if (isHeld.current) return void (isHeld.current = false)
      const now = performance.now()
      const isDouble = now - lastTap.current < DOUBLE
      lastTap.current = isDouble ? -DOUBLE : now
      if (isDouble) onHold()
      else onTap()
    },
    // The phone's own menu for pictures.
    onContextMenu: (event: { preventDefault: () => void }) => event.preventDefault(),
  }
}
