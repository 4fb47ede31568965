/** A second tap within this time (milliseconds) and distance (pixels) of the first counts as a double tap. */
const DOUBLE_TAP_MS = 350
const DOUBLE_TAP_PX = 24

/**
 * Ignores the second tap of a double tap when the first one has opened a page or changed the button: it would press
 * what the shopper hasn't seen yet. Further quick taps are ignored, too. Two taps on the same thing count as two.
 */
export function ignoreLateTaps() {
  let last = { x: 0, y: 0, time: -DOUBLE_TAP_MS, on: '' as unknown, words: '' as string | null }
  const follow = (event: MouseEvent & { pointerType?: string }) => {
    // A click that comes from the keyboard has no position.
    if (event.detail === 0 || !(event.target instanceof Element)) return
    const { clientX: x, clientY: y, timeStamp: time } = event
    const on = event.target.closest('button, a, label') ?? event.target
    const words = on.textContent
    const isNear = time - last.time < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) < DOUBLE_TAP_PX
    // For a mouse, the browser itself counts double clicks in `detail`.
    const isSecond = event.pointerType === 'mouse' ? event.detail > 1 : isNear
    if (isSecond && (on !== last.on || words !== last.words)) {
      event.preventDefault()
      event.stopImmediatePropagation()
      // Like a debounce: each ignored tap starts the time anew, so a row of quick taps ends only with a pause.
      last.time = time
    } else last = { x, y, time, on, words }
  }
  addEventListener('click', follow, { capture: true })
  // A key that is held down would press whatever comes into the place of the first button.
  addEventListener('keydown', (event) => {
    const isButton = event.target instanceof Element && event.target.closest('button, a')
    if (event.repeat && event.key === 'Enter' && isButton) event.preventDefault()
  })
}
