import { textDirection } from '@/messages/locale'

/** How near the edge a swipe begins and how far it goes, in pixels. */
const EDGE_WIDTH = 20
const SWIPE_DISTANCE = 80

/** Hears of swipes that come in from the edge at which lines begin. */
export function followEdgeSwipe(onSwipe: () => void) {
  let start: number | undefined
  const placeOf = ({ clientX }: Touch) => (textDirection() === 'rtl' ? innerWidth - clientX : clientX)

  addEventListener(
    'touchstart',
    ({ touches: [first, second] }) => {
      start = first && !second && placeOf(first) < EDGE_WIDTH ? placeOf(first) : undefined
    },
    { passive: true },
  )
  addEventListener('touchend', ({ changedTouches: [finger] }) => {
    if (start !== undefined && finger && placeOf(finger) - start > SWIPE_DISTANCE) onSwipe()
    start = undefined
  })
}
