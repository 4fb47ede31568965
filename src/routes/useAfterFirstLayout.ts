import { useEffect, useEffectEvent, useState } from 'react'

/** Runs once, after the first frame that showed the view. */
export function useAfterFirstLayout(afterFirstLayout: () => void): void {
  const run = useEffectEvent(afterFirstLayout)
  useEffect(() => {
    let task: ReturnType<typeof setTimeout> | undefined
    // What runs in the frame itself would still delay it.
    const frame = requestAnimationFrame(() => {
      task = setTimeout(() => run())
    })
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(task)
    }
  }, [])
}

/** Whether the first frame has shown. A page answers the tap sooner when what lies below waits for that. */
export function useFirstFrame(): boolean {
  const [hasShown, setShown] = useState(false)
  useAfterFirstLayout(() => setShown(true))
  return hasShown
}
