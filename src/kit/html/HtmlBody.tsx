import { useMemo, type MouseEvent } from 'react'
import { classes } from '../classes'
import { launch } from '../launch'
import styles from './HtmlBody.module.css'
import type { HtmlContentProps } from './HtmlContent'
import { sanitizeHtml } from './sanitizeHtml'

/**
 * Foreign HTML, cleaned and in the app's own type. Pages that are made of it import it directly, so that its code loads
 * with theirs; all others use `HtmlContent`, which fetches it when it is needed.
 */
export function HtmlBody({ html, className }: HtmlContentProps) {
  const clean = useMemo(() => ({ __html: sanitizeHtml(html) }), [html])
  return (
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions -- the links in it are what is tapped, and Enter taps them too
    <div
      dir="auto"
      className={classes(styles.html, className)}
      onClick={followLink}
      dangerouslySetInnerHTML={clean}
    />
  )
}

function followLink(event: MouseEvent) {
  const link = event.target instanceof Element && event.target.closest('a')
  if (!link) return
  event.preventDefault()
  const address = link.getAttribute('href')
  // A table of contents leads to the headings, whose names got a prefix.
  if (address?.startsWith('#'))
    event.currentTarget
      .querySelector(`#${CSS.escape(`user-content-${decodeURIComponent(address.slice(1))}`)}`)
      ?.scrollIntoView({ behavior: 'smooth' })
  else if (address) void launch(link.href)
}
