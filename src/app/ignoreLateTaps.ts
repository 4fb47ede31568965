/** How soon, in milliseconds, and how near a second tap belongs to the first. */
const SOON = 350
const NEAR = 24

/**
 * A double tap is meant for one thing. When the first tap has put another one in its place, a page or the next step's
 * button, the second goes nowhere, nor do those that follow as quickly. Two taps on the same thing count as two.
 */
export function ignoreLateTaps() {
  let last = { x: 0, y: 0, time: -SOON, on: '' as unknown, words: '' as string | null }
  const follow = (event: MouseEvent & { pointerType?: string }) => {
    // Keys have no place.
    if (event.detail === 0 || !(event.target instanceof Element)) return
    const { clientX: x, clientY: y, timeStamp: time } = event
    const on = event.target.closest('button, a, label') ?? event.target
    const words = on.textContent
    const isNear = time - last.time < SOON && Math.hypot(x - last.x, y - last.y) < NEAR
    // A mouse is aimed: what it means twice, the browser knows.
    const isSecond = event.pointerType === 'mouse' ? event.detail > 1 : isNear
    if (isSecond && (on !== last.on || words !== last.words)) {
      event.preventDefault()
      event.stopImmediatePropagation()
      // A row of quick taps ends with a rest, not with the time that has gone by since the first.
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
