import { useEffect, useRef, type ReactNode } from 'react'
import { offerFocus } from './offerFocus'

interface FrozenProps {
  /** Out of reach while this is true. Whoever was in here goes on from the same place afterwards. */
  when: boolean
  className?: string | undefined
  children: ReactNode
}

/** A part of the page that can be held while something runs. What it should tell meanwhile goes through `useTold`. */
export function Frozen({ when, className, children }: FrozenProps) {
  const lastFocused = useRef<Element>(null)
  useEffect(() => {
    if (!when) void offerFocus(() => [lastFocused.current])
  }, [when])
  return (
    <div className={className} inert={when} onFocus={({ target }) => (lastFocused.current = target)}>
      {children}
    </div>
  )
}
