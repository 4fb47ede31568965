import { useEffect, useEffectEvent, useRef } from 'react'
import { usePageShown } from '@/kit/page/PageShown'
import type { WebPageProps } from './ShopPageScreen'
import { siteParts } from './siteParts'

/** A frame tells of a new page when its last picture has arrived, and never of an address that a script changed. */
const POLL_INTERVAL = 60

/**
 * Safari breaks off what is on its way as soon as the shopper leaves. The app still runs until the other website answers: for
 * so long at most.
 */
const LEAVING_TIME = 5000

/** How WooCommerce marks its forms, and the button of its new checkout, while a script sends them. */
const formAtWork =
  'form.processing:not(.checkout_coupon), .wc-block-components-checkout-place-order-button--loading'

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
    /** How often it was looked at since a payment was on its way. Unlike a clock, this stands still while Safari freezes the app. */
    let looksSincePaying = Infinity
    const look = () => {
      const page = frame.current?.contentDocument
      const isAtWork = !!page && (page === sent || page.querySelector(formAtWork) !== null)
      looksSincePaying = isAtWork ? 0 : page === shown ? looksSincePaying + 1 : Infinity
      if (isAtWork !== isPaying) tellPaying((isPaying = isAtWork))
      if (!page || page.URL === 'about:blank') return
      isReached.current = true
      if (page.URL !== address) tellAddress((address = page.URL))
      if (page === shown || page.readyState === 'loading') return
      shown = page
      for (const part of page.querySelectorAll<HTMLElement>(siteParts)) part.style.display = 'none'
      page.defaultView?.addEventListener('pagehide', () => {
        // The same page can come back, with the app.
        shown = undefined
        tellState('loading')
      })
      page.defaultView?.addEventListener('submit', (event) => {
        // A script of the page that sends the form itself prevents the default.
        if (!event.defaultPrevented) sent = page
        look()
      })
      tellState('shown')
    }
    const timer = setInterval(look, POLL_INTERVAL)
    // Safari shows the app again as it was left. The answer to a payment is lost then: the website waits for it for ever, or
    // calls it a failure, though the order may stand.
    const comeBack = ({ persisted }: PageTransitionEvent) => {
      if (!persisted) return
      // It was still loading, and its address may open only once.
      if (frame.current?.contentDocument?.URL === 'about:blank') return tellClosed()
      if (looksSincePaying * POLL_INTERVAL > LEAVING_TIME) return
      clearInterval(timer)
      tellPaying(true)
      tellClosed()
    }
    addEventListener('pageshow', comeBack)
    return () => {
      clearInterval(timer)
      removeEventListener('pageshow', comeBack)
    }
  }, [isShown])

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
