/** All sizes are in pixels. */
const DOT_SIZE = 8
export const SHOWN_DOT_SIZE = 14
const SPACING = 17
/** Beyond these, the row of dots slides along below a window. */
const MAX_DOTS = 5

interface PageDot {
  /** The middle of the dot, from the start of the window. */
  readonly x: number
  readonly size: number
  /** 1 for the shown page, 0 for the others, and between them while the shopper swipes. */
  readonly part: number
}

export function dotsWidth(count: number): number {
  return (Math.min(count, MAX_DOTS) - 1) * SPACING + SHOWN_DOT_SIZE
}

/** The dots of all pages; those outside the window have no size. `page` is 1.5 halfway from the second to the third. */
export function pageDots(page: number, count: number): PageDot[] {
  const width = dotsWidth(count)
  const slides = count > MAX_DOTS
  const middle = Math.floor(MAX_DOTS / 2)
  const center = Math.max(middle, Math.min(page, count - 1 - middle)) * SPACING
  const start = slides ? center - width / 2 : -SHOWN_DOT_SIZE / 2
  return Array.from({ length: count }, (_, i) => {
    const x = i * SPACING - start
    const part = Math.max(0, 1 - Math.abs(i - page))
    const size = DOT_SIZE + (SHOWN_DOT_SIZE - DOT_SIZE) * part
    if (!slides) return { x, size, part }
    // Dots shrink at the edges, where the row goes on.
    const edge = i === 0 || i === count - 1 ? SHOWN_DOT_SIZE / 2 : SHOWN_DOT_SIZE
    const room = Math.max(0, Math.min(x, width - x))
    return { x, size: size * Math.min(1, room / edge), part }
  })
}
