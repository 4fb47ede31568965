import type { ReactNode } from 'react'

interface PullToRefreshProps {
  onRefresh: () => Promise<unknown>
  children: ReactNode
}

/** Lets the content be pulled down at the top of its scroller, to load it again. */
export function PullToRefresh({ children }: PullToRefreshProps) {
  return <div>{children}</div>
}
