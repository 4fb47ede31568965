import { useEffect, useEffectEvent, useState } from 'react'
import { afterFrame } from '@/common/tools/afterFrame'

/** Runs once, after the first frame that showed the view. */
export function useAfterFirstLayout(afterFirstLayout: () => void): void {
  const run = useEffectEvent(afterFirstLayout)
  useEffect(() => afterFrame(() => run()), [])
}

/** Whether the first frame has shown. A page answers the tap sooner when what lies below waits for that. */
export function useFirstFrame(): boolean {
  const [hasShown, setShown] = useState(false)
  useAfterFirstLayout(() => setShown(true))
  return hasShown
}
