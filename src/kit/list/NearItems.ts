import { freeMoment, idle } from '@/common/tools/idle'
import { holdView } from './holdView'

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
  #near: IntersectionObserver | undefined
  /** Only of empty items, which it makes urgent: browsers ask for the place of each observed one in every frame. */
  #close: IntersectionObserver | undefined
  #hasUsualHeight = false

  /** Starts to watch an item. The answer ends it. */
  watch(item: HTMLElement, tell: Tell): () => void {
    if (this.#tell.size === 0) this.#start(item)
    this.#tell.set(item, tell)
    this.#near?.observe(item)
    return () => {
      this.#tell.delete(item)
      this.#near?.unobserve(item)
      this.#close?.unobserve(item)
      urgent.remove(item)
      deferred.remove(item)
      if (this.#tell.size === 0) this.#stop()
    }
  }

  #start(item: HTMLElement) {
    addEventListener('resize', this.#forgetHeights)
    const options = {
      root: item.closest('[data-row], [data-scroller]'),
      rootMargin: RENDERED_MARGIN,
      // Of hundreds of items, Chromium would ask for their places in each frame otherwise.
      delay: 200,
    }
    this.#near = new IntersectionObserver(this.#sort, options)
    this.#close = new IntersectionObserver(this.#hurry, {
      rootMargin: URGENT_MARGIN,
      scrollMargin: URGENT_MARGIN,
    })
  }

  #stop() {
    removeEventListener('resize', this.#forgetHeights)
    this.#near?.disconnect()
    this.#close?.disconnect()
  }

  #sort = (entries: IntersectionObserverEntry[]) => {
    // A covered page stays as it is. Safari says that its items have left the screen.
    if (entries[0]?.target.closest('[data-covered]')) return
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      const { width, height } = boundingClientRect
      // So does one that is hidden otherwise.
      if (width === 0) continue
      const isRendered = target.childElementCount > 0
      if (isRendered) this.#setUsualHeight(target, height)
      if (!isRendered && isIntersecting) this.#close?.observe(target)
      else this.#close?.unobserve(target)
      if (isIntersecting === isRendered) deferred.remove(target)
      else if (isIntersecting) deferred.add(target, () => this.#change(target, true))
      else deferred.add(target, () => this.#empty(target as HTMLElement, height))
    }
  }

  #hurry = (entries: IntersectionObserverEntry[]) => {
    for (const { target, isIntersecting } of entries) {
      if (!isIntersecting) urgent.remove(target)
      else if (target.childElementCount === 0) urgent.add(target, () => this.#change(target, true))
    }
  }

  #empty(item: HTMLElement, height: number) {
    // Whoever moves through the page with the keyboard would lose the place.
    if (item.contains(document.activeElement)) return
    item.style.setProperty('--height', `${height}px`)
    this.#change(item, false)
  }

  #change(item: Element, isNear: boolean) {
    this.#close?.unobserve(item)
    holdView(item, () => this.#tell.get(item)?.(isNear))
  }

  /** For the items that have never been rendered. It stays: another one would move the whole list. */
  #setUsualHeight(item: Element, height: number) {
    if (this.#hasUsualHeight) return
    this.#hasUsualHeight = true
    item.closest<HTMLElement>('[data-list]')?.style.setProperty('--usual-height', `${height}px`)
  }

  /** Texts wrap differently after the phone was turned. */
  #forgetHeights = () => {
    const items = [...this.#tell.keys()]
    for (const item of items) (item as HTMLElement).style.removeProperty('--height')
    this.#hasUsualHeight = false
    const rendered = items.find((item) => item.childElementCount > 0)
    if (rendered) this.#setUsualHeight(rendered, rendered.getBoundingClientRect().height)
  }
}
