import { lazy, Suspense } from 'react'
import { plainText } from '@/common/tools/decodeText'

export interface HtmlContentProps {
  /** From the shop or the blog; it may hold anything. */
  html: string
  className?: string | undefined
}

const HtmlBody = lazy(async () => ({ default: (await import('./HtmlBody')).HtmlBody }))

/** The one way by which foreign HTML comes onto a page: cleaned, in our type. */
export function HtmlContent(props: HtmlContentProps) {
  return <Suspense fallback={<Words {...props} />}>{<HtmlBody {...props} />}</Suspense>
}

/** The words alone, until what cleans the rest has been fetched. */
function Words({ html, className }: HtmlContentProps) {
  return <p className={className}>{plainText(html)}</p>
}
