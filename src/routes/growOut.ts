const timing = { duration: 380, easing: 'cubic-bezier(0.2, 0, 0, 1)' }

/** A page grows out of a button, over the page with that button. What is on it shows once it has room. */
export function growOut(view: Element, button: Element) {
  const layer = view.closest('[data-layer]')
  const below = button.closest<HTMLElement>('[data-covered]')
  if (!layer || !below) return
  // Covered pages are hidden. The one below stays visible until the growing page covers all of it.
  const isDrawn = {
    isolation: 'isolate',
    clipPath: 'none',
    contentVisibility: 'visible',
    visibility: 'visible',
  }
  Object.assign(below.style, isDrawn)
  const growth = layer.animate({ clipPath: [shapeOf(button, layer), whole] }, timing)
  const page = addEmptyPage(layer)
  page.animate({ opacity: [1, 1, 0] }, { duration: timing.duration / 2 }).onfinish = () => page.remove()
  const cover = () => Object.keys(isDrawn).forEach((key) => Object.assign(below.style, { [key]: '' }))
  growth.onfinish = cover
  growth.oncancel = cover
}

/** The page has closed already: an empty one shrinks into the button. */
export function shrinkBack(button: Element) {
  const layer = button.closest('[data-layer]')
  if (!layer || button.closest('[data-covered]')) return
  const page = addEmptyPage(layer)
  const shrinking = page.animate({ clipPath: [whole, shapeOf(button, layer)], opacity: [1, 1, 0] }, timing)
  shrinking.onfinish = () => page.remove()
}

function addEmptyPage(layer: Element): HTMLElement {
  const page = document.createElement('div')
  Object.assign(page.style, {
    position: 'absolute',
    inset: '0',
    zIndex: '3',
    background: 'var(--color-ground)',
  })
  layer.append(page)
  return page
}

/** The corners stay round on the way, and end in those of the screen. */
const whole = 'inset(0 round 28px)'

function shapeOf(button: Element, layer: Element): string {
  const inner = button.getBoundingClientRect()
  const outer = layer.getBoundingClientRect()
  const sides = [
    inner.top - outer.top,
    outer.right - inner.right,
    outer.bottom - inner.bottom,
    inner.left - outer.left,
  ]
  return `inset(${sides.map((side) => `${side}px`).join(' ')} round 28px)`
}
