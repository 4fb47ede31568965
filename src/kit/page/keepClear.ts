const words = 'h1, h2, [data-clear]'
const shown = `button, a, input, label, ${words}`
/** The part that may be hidden of a button, and of a row across the page. */
const HIDDEN_OF_BUTTON = 0.1
const HIDDEN_OF_ROW = 0.25
const PAUSE_MS = 120

/**
 * Lifts what floats in the corner of a page as far as it takes to hide no button and no heading, whenever the page comes to
 * rest.
 */
export function keepClear(corner: HTMLElement): () => void {
  // It scrolls, or parts of it do.
  const scroller = corner.parentElement!
  let pause: ReturnType<typeof setTimeout>
  const look = () => {
    const lift = freeLift(corner, scroller)
    corner.style.setProperty('--lift', `${lift}px`)
    // On a new page it is there at once, not on its way under the finger.
    requestAnimationFrame(() => corner.toggleAttribute('data-placed', true))
  }
  const wait = () => {
    clearTimeout(pause)
    pause = setTimeout(look, PAUSE_MS)
  }
  const sizes = new ResizeObserver(wait)
  for (const part of scroller.children) sizes.observe(part)
  for (const floating of corner.children) sizes.observe(floating)
  scroller.addEventListener('scroll', wait, { passive: true, capture: true })
  return () => {
    clearTimeout(pause)
    sizes.disconnect()
    scroller.removeEventListener('scroll', wait, { capture: true })
  }
}

/** By how many pixels to lift; 0 when there is no free place in the lower half. */
function freeLift(corner: HTMLElement, scroller: HTMLElement): number {
  const page = scroller.getBoundingClientRect()
  // Where they are without a lift, also while they move.
  const floor = corner.getBoundingClientRect().bottom
  const floating = Array.from(corner.children, (item) => {
    const { left, right, height } = item.getBoundingClientRect()
    const bottom = floor - Number.parseFloat(getComputedStyle(item).marginBlockEnd)
    return { left, right, top: bottom - height, bottom }
  })
  const below = Array.from(scroller.querySelectorAll(shown))
    .filter((element) => !corner.contains(element))
    .map((element) => {
      if (element.matches(words)) return { element, box: boxOfWords(element), most: 0 }
      const box = element.getBoundingClientRect()
      return { element, box, most: box.width > page.width / 2 ? HIDDEN_OF_ROW : HIDDEN_OF_BUTTON }
    })
    .filter(({ box }) => box.width > 0 && box.bottom > page.top + page.height / 2 && box.top < page.bottom)
    .filter(({ element }) => !coversCard(element))
  const isFree = (lift: number) =>
    below.every(({ box, most }) =>
      floating.every(({ left, right, top, bottom }) => {
        const width = Math.min(box.right, right) - Math.max(box.left, left)
        const height = Math.min(box.bottom, bottom - lift) - Math.max(box.top, top - lift)
        return width <= 0 || height <= 0 || width * height <= most * box.width * box.height
      }),
    )
  const lowest = Math.max(...floating.map(({ bottom }) => bottom))
  const lifts = below
    .map(({ box }) => lowest - box.top + 8)
    .filter((lift) => lift > 0 && lift < page.height / 2)
  return [0, ...lifts.toSorted((a, b) => a - b)].find(isFree) ?? 0
}

/** A heading is as wide as the page, its words are not. */
function boxOfWords(heading: Element): DOMRect {
  const words = document.createRange()
  words.selectNodeContents(heading)
  return words.getBoundingClientRect()
}

/** The tap area of a name can be its whole card, which is too large to hide. */
function coversCard(control: Element): boolean {
  return getComputedStyle(control, '::after').top === '0px'
}
