import { freeMoment } from '@/common/tools/idle'

/** How far beyond the visible part items are rendered: one and a half screens, to each side. */
const RENDERED_MARGIN = '150%'
/** A phone that is never idle still renders an item this often, in milliseconds. */
const LONGEST_WAIT = 50

type Tell = (isNear: boolean) => void

/** What waits to be rendered and to be removed, of all lists. One item at a time, so that no frame is dropped. */
const arriving = new Map<Element, () => void>()
const leaving = new Map<Element, () => void>()
let isWorking = false

async function work(): Promise<void> {
  if (isWorking) return
  isWorking = true
  while (arriving.size + leaving.size > 0) {
    await freeMoment(LONGEST_WAIT)
    // What the shopper is about to see goes first.
    const queue = arriving.size > 0 ? arriving : leaving
    const [next] = queue
    if (!next) continue
    queue.delete(next[0])
    next[1]()
  }
  isWorking = false
}

/**
 * Tells each item of a long list whether it is near the visible part. The others stay empty (virtual scrolling). An
 * empty item keeps its place: it is as high as it was when it was last rendered, or as high as another one.
 */
export class NearItems {
  #tell = new Map<Element, Tell>()
  #observer: IntersectionObserver | undefined

  /** Starts to watch an item. The answer ends it. */
  watch(item: HTMLElement, tell: Tell): () => void {
    if (this.#tell.size === 0) addEventListener('resize', this.#forgetHeights)
    this.#tell.set(item, tell)
    this.#observer ??= new IntersectionObserver(this.#sort, {
      root: scrollerOf(item),
      rootMargin: RENDERED_MARGIN,
    })
    this.#observer.observe(item)
    return () => {
      this.#tell.delete(item)
      this.#observer?.unobserve(item)
      arriving.delete(item)
      leaving.delete(item)
      if (this.#tell.size > 0) return
      removeEventListener('resize', this.#forgetHeights)
      this.#observer?.disconnect()
      this.#observer = undefined
    }
  }

  #sort = (entries: IntersectionObserverEntry[]) => {
    this.#setUsualHeight()
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      // The page is hidden: its items stay as they are.
      if (boundingClientRect.width === 0) continue
      arriving.delete(target)
      leaving.delete(target)
      const isRendered = target.childElementCount > 0
      if (isIntersecting && !isRendered) arriving.set(target, () => this.#tell.get(target)?.(true))
      if (!isIntersecting && isRendered) leaving.set(target, () => this.#empty(target as HTMLElement))
    }
    void work()
  }

  #empty(item: HTMLElement) {
    // Whoever moves through the page with the keyboard would lose the place.
    if (item.contains(document.activeElement)) return
    item.style.setProperty('--height', `${item.offsetHeight}px`)
    this.#tell.get(item)?.(false)
  }

  /** For the items that have never been rendered. */
  #setUsualHeight() {
    for (const item of this.#tell.keys()) {
      if (item.childElementCount === 0) continue
      const list = item.closest<HTMLElement>('[data-list]')
      list?.style.setProperty('--usual-height', `${(item as HTMLElement).offsetHeight}px`)
      return
    }
  }

  /** Texts wrap differently after the phone was turned. */
  #forgetHeights = () => {
    for (const item of this.#tell.keys()) (item as HTMLElement).style.removeProperty('--height')
    this.#setUsualHeight()
  }
}

function scrollerOf(item: HTMLElement): HTMLElement | null {
  let parent = item.parentElement
  while (parent && !/auto|scroll/.test(getComputedStyle(parent).overflow)) parent = parent.parentElement
  return parent
}
