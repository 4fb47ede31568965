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
    let task: ReturnType<typeof setTimeout> | undefined
    // What runs in the frame itself would still delay it.
    const frame = requestAnimationFrame(() => {
      task = setTimeout(() => {
        done.current = true
        run()
      })
    })
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(task)
    }
  }, [])
}
