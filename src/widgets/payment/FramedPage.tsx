import { useEffect, useEffectEvent, useRef } from 'react'
import { usePageShown } from '@/kit/PageShown'
import type { WebPageProps } from './ShopPageScreen'
import { siteParts } from './siteParts'

/** A frame tells of a new page when its last picture has arrived, and never of an address that a script changed. */
const LOOK_EVERY = 60

/** How WooCommerce marks a checkout form while a script sends it. */
const formAtWork = 'form.processing'

/**
 * A page of the shop in a browser. The app comes from the shop's own address, so it may look into the frame; a page of
 * somebody else, perhaps a bank, shows without being watched.
 */
export function FramedPage({ url, title, onState, onAddress, onPaying }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const isReached = useRef(false)
  const isShown = usePageShown()
  const tellState = useEffectEvent(onState)
  const tellAddress = useEffectEvent(onAddress)
  const tellPaying = useEffectEvent(onPaying)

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
        // Else a script of the page sends it.
        if (!event.defaultPrevented) sent = page
        look()
      })
      tellState('shown')
    }
    const timer = setInterval(look, LOOK_EVERY)
    return () => clearInterval(timer)
  }, [isShown])

  return (
    <iframe
      ref={frame}
      src={url}
      title={title}
      allow="payment; geolocation"
      // Everything but to put itself in the place of the app.
      sandbox="allow-scripts allow-same-origin allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox"
      onLoad={() => {
        if (frame.current?.contentDocument) return
        // What the browser says of a lost connection can't be read either.
        const isOwn = new URL(url).origin === location.origin
        onState(isOwn && !isReached.current ? 'failed' : 'shown')
      }}
    />
  )
}
