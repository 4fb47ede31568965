import { lazy, Suspense } from 'react'
import { Skeleton } from './Skeleton'

export interface HtmlContentProps {
  /** From the shop or the blog; it may hold anything. */
  html: string
  className?: string | undefined
}

const HtmlBody = lazy(async () => ({ default: (await import('./HtmlBody')).HtmlBody }))

/** The one way by which foreign HTML comes onto a page: cleaned, in our type. */
export function HtmlContent(props: HtmlContentProps) {
  return <Suspense fallback={<Skeleton lines={4} />}>{<HtmlBody {...props} />}</Suspense>
}
