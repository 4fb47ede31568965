import { freeMoment, idle } from '@/common/tools/idle'

/**
 * How far beyond the visible part items are rendered, above and below, and to the sides. This is done while nothing
 * scrolls. What lies further away is emptied.
 */
const RENDERED_MARGIN = '600% 100%'
/** Items this close to the screen are rendered even while the shopper scrolls. */
const URGENT_MARGIN = '800px 50%'
/** A phone that is never idle still renders an urgent item this often, in milliseconds. */
const MAX_WAIT = 50

type Tell = (isNear: boolean) => void

/** Renders or empties one item at a time, each when there is time for it, so that no frame is dropped. */
class Queue {
  #tasks = new Map<Element, () => void>()
  #isWorking = false
  #freeTime: () => Promise<void>

  constructor(freeTime: () => Promise<void>) {
    this.#freeTime = freeTime
  }

  add(item: Element, task: () => void) {
    this.#tasks.set(item, task)
    if (!this.#isWorking) void this.#work()
  }

  remove(item: Element) {
    this.#tasks.delete(item)
  }

  async #work() {
    this.#isWorking = true
    while (this.#tasks.size > 0) {
      await this.#freeTime()
      const [next] = this.#tasks
      if (!next) break
      this.#tasks.delete(next[0])
      next[1]()
    }
    this.#isWorking = false
  }
}

/** All lists share them. */
const urgent = new Queue(() => freeMoment(MAX_WAIT))
const deferred = new Queue(idle)

/**
 * Tells each item of a long list whether it is near the visible part. The others stay empty (virtual scrolling). An
 * empty item keeps its place: it is as high as it was when it was last rendered, or as high as another one.
 */
export class NearItems {
  #tell = new Map<Element, Tell>()
  #observers: IntersectionObserver[] = []

  /** Starts to watch an item. The answer ends it. */
  watch(item: HTMLElement, tell: Tell): () => void {
    if (this.#tell.size === 0) this.#start(item)
    this.#tell.set(item, tell)
    for (const observer of this.#observers) observer.observe(item)
    return () => {
      this.#tell.delete(item)
      for (const observer of this.#observers) observer.unobserve(item)
      urgent.remove(item)
      deferred.remove(item)
      if (this.#tell.size === 0) this.#stop()
    }
  }

  #start(item: HTMLElement) {
    addEventListener('resize', this.#forgetHeights)
    this.#observers = [
      new IntersectionObserver(this.#sort, {
        root: item.closest('[data-row], [data-scroller]'),
        rootMargin: RENDERED_MARGIN,
      }),
      new IntersectionObserver(this.#hurry, { rootMargin: URGENT_MARGIN, scrollMargin: URGENT_MARGIN }),
    ]
  }

  #stop() {
    removeEventListener('resize', this.#forgetHeights)
    for (const observer of this.#observers) observer.disconnect()
  }

  #sort = (entries: IntersectionObserverEntry[]) => {
    this.#setUsualHeight()
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      // The page is hidden: its items stay as they are.
      if (boundingClientRect.width === 0) continue
      const isRendered = target.childElementCount > 0
      if (isIntersecting === isRendered) deferred.remove(target)
      else if (isIntersecting) deferred.add(target, () => this.#tell.get(target)?.(true))
      else deferred.add(target, () => this.#empty(target as HTMLElement))
    }
  }

  #hurry = (entries: IntersectionObserverEntry[]) => {
    for (const { target, isIntersecting } of entries) {
      if (!isIntersecting) urgent.remove(target)
      else if (target.childElementCount === 0) urgent.add(target, () => this.#tell.get(target)?.(true))
    }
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
