import { useEffect, useEffectEvent, useRef } from 'react'
import { usePageShown } from '@/kit/page/PageShown'
import type { WebPageProps } from './ShopPageScreen'
import { siteParts } from './siteParts'

/** A frame tells of a new page when its last picture has arrived, and never of an address that a script changed. */
const POLL_INTERVAL = 60

/** How WooCommerce marks its old and its new checkout while a script sends it. */
const formAtWork = 'form.checkout.processing, .wc-block-components-checkout-place-order-button--loading'

/**
 * A page of the shop in a browser. The app comes from the shop's own address, so it may look into the frame; a page of
 * somebody else, perhaps a bank, shows without being watched.
 */
export function FramedPage({ url, title, onState, onAddress, onPaying, onClose }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const isReached = useRef(false)
  const isShown = usePageShown()
  const tellState = useEffectEvent(onState)
  const tellAddress = useEffectEvent(onAddress)
  const tellPaying = useEffectEvent(onPaying)
  const tellClosed = useEffectEvent(onClose)

  useEffect(() => {
    if (!isShown) return
    let address = 'about:blank'
    let shown: Document | undefined
    /** The page whose form is on its way. */
    let sent: Document | undefined
    let isPaying = false
    const look = () => {
      const page = frame.current?.contentDocument
      const isAtWork = !!page && (page === sent || page.querySelector(formAtWork) !== null)
      if (isAtWork !== isPaying) tellPaying((isPaying = isAtWork))
      if (!page || page.URL === 'about:blank') return
      isReached.current = true
      if (page.URL !== address) tellAddress((address = page.URL))
      if (page === shown || page.readyState === 'loading') return
      shown = page
      for (const part of page.querySelectorAll<HTMLElement>(siteParts)) part.style.display = 'none'
      page.defaultView?.addEventListener('pagehide', () => tellState('loading'))
      page.defaultView?.addEventListener('submit', (event) => {
        // A script of the page that sends the form itself prevents the default.
        if (!event.defaultPrevented) sent = page
        look()
      })
      tellState('shown')
    }
    const timer = setInterval(look, POLL_INTERVAL)
    return () => clearInterval(timer)
  }, [isShown])

  useEffect(() => {
    // Safari freezes the page with the app when the shopper leaves, and shows both again. What was on its way is lost then,
    // and the website may call that a failure: the shop knows what came of it. The page of a bank stays.
    const comeBack = ({ persisted }: PageTransitionEvent) => {
      if (persisted && frame.current?.contentDocument) tellClosed()
    }
    addEventListener('pageshow', comeBack)
    return () => removeEventListener('pageshow', comeBack)
  }, [])

  return (
    <iframe
      ref={frame}
      src={url}
      title={title}
      allow="payment; geolocation"
      // All rights but one: the page can't navigate the app's own window.
      sandbox="allow-scripts allow-same-origin allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox"
      onLoad={() => {
        if (frame.current?.contentDocument) return
        // The browser's own error page can't be read either, just like a page of another site.
        const isOwn = new URL(url).origin === location.origin
        onState(isOwn && !isReached.current ? 'failed' : 'shown')
      }}
    />
  )
}
