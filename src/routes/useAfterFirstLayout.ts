import { useEffect, useEffectEvent, useRef } from 'react'

/**
 * Runs once, after the first frame that showed the view. An effect of its own would run again each time
 * its page or tab is uncovered.
 */
export function useAfterFirstLayout(afterFirstLayout: () => void): void {
  const done = useRef(false)
  const run = useEffectEvent(afterFirstLayout)
  useEffect(() => {
    if (done.current) return
    const frame = requestAnimationFrame(() => {
      done.current = true
      run()
    })
    return () => cancelAnimationFrame(frame)
  }, [])
}
