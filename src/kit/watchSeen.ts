import type { PageShown } from './page/PageShown'

/** How much of a view has to be on the screen. */
const SEEN_PART = 0.4

/** Tells whether a view is seen: enough of it is on the screen, no page covers it, and the app is in front. */
export function watchSeen(view: Element, page: PageShown, tell: (isSeen: boolean) => void): () => void {
  let isOnScreen = false
  const update = () => tell(isOnScreen && page.isShown && !document.hidden)
  const observer = new IntersectionObserver(
    (entries) => {
      isOnScreen = (entries.at(-1)?.intersectionRatio ?? 0) >= SEEN_PART
      update()
    },
    { threshold: SEEN_PART },
  )
  observer.observe(view)
  document.addEventListener('visibilitychange', update)
  const unfollow = page.follow(update)
  return () => {
    observer.disconnect()
    document.removeEventListener('visibilitychange', update)
    unfollow()
  }
}
