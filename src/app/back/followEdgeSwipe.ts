/** How near the edge a swipe begins and how far it goes, in pixels. */
const EDGE = 20
const FAR = 80

/** Hears of swipes that come in from the edge at which lines begin. */
export function followEdgeSwipe(onSwipe: () => void) {
  let start: number | undefined
  const placeOf = ({ clientX }: Touch) =>
    document.documentElement.dir === 'rtl' ? innerWidth - clientX : clientX

  addEventListener(
    'touchstart',
    ({ touches: [first, second] }) => {
      start = first && !second && placeOf(first) < EDGE ? placeOf(first) : undefined
    },
    { passive: true },
  )
  addEventListener('touchend', ({ changedTouches: [finger] }) => {
    if (start !== undefined && finger && placeOf(finger) - start > FAR) onSwipe()
    start = undefined
  })
}
