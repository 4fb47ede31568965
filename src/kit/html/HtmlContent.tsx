import { plainText } from '@/common/tools/decodeText'
import { lazyPart } from '../loading/lazyPart'

export interface HtmlContentProps {
  /** From the shop or the blog; it may hold anything. */
  html: string
  className?: string | undefined
}

/** Foreign HTML on a page, cleaned and in the app's own type. Nothing but this and `HtmlBody` may show it. */
export const HtmlContent = lazyPart(async () => (await import('./HtmlBody')).HtmlBody, Words)

/** The words alone, until what cleans the rest has been fetched, or when it can't be. */
function Words({ html, className }: HtmlContentProps) {
  return (
    <p dir="auto" className={className} style={{ lineHeight: 1.65, textAlign: 'start' }}>
      {plainText(html)}
    </p>
  )
}
