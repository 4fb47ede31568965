import { useEffect, useRef, type ReactNode } from 'react'
import { shopName } from '@/common/config'
import { offerFocus } from '../offerFocus'
import { usePageShown } from './PageShown'
import { SkipLink } from './SkipLink'

interface PageHeadingProps {
  /** "visually-hidden" where the page tells its name in another way. */
  className?: string | undefined
  children: ReactNode
}

/**
 * What a page is called. A screen reader begins with it when the page opens, and while the page shows, the browser's
 * window is called the same.
 */
export function PageHeading({ className, children }: PageHeadingProps) {
  const heading = useRef<HTMLHeadingElement>(null)
  const isShown = usePageShown()
  useEffect(() => {
    const name = heading.current?.textContent
    if (isShown) document.title = name && name !== shopName ? `${name} · ${shopName}` : shopName
  })
  useEffect(() => void offerFocus(() => [heading.current]), [])
  return (
    <>
      <h1 ref={heading} tabIndex={-1} className={className}>
        {children}
      </h1>
      <SkipLink />
    </>
  )
}
