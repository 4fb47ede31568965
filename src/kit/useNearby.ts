import { createContext, useEffect, useEffectEvent, useState } from 'react'
import { freeMoment, idle } from '@/common/tools/idle'

/** Whether a view is rendered before it is visible. Then its rows start with one item, and its pictures load at once. */
export const MadeAhead = createContext(false)

interface List {
  all: number
  /** How many are rendered at once. The others follow one by one. */
  first: number
  /** The last rendered item, and the element that scrolls it. */
  end: () => { last: Element | null | undefined; scroller: Element | null | undefined }
  /** How far beyond the visible part items are rendered, as the `rootMargin` of an `IntersectionObserver`. */
  ahead: string
}

/** Items this close to the screen are rendered even while the page scrolls. */
const URGENT_MARGIN = '800px 50%'

let last = Promise.resolve()

/** All lists wait in one queue, so that each item is drawn before the next one is rendered. */
function nextTurn(): Promise<void> {
  last = last.then(idle)
  return last
}

/**
 * Answers how many items of a list to render. The number grows as the shopper scrolls, mostly while the page is still.
 * Rendered items stay; a list without end is a `LongList`, which also removes them.
 */
export function useNearby({ all, first, end, ahead }: List): number {
  const [count, setCount] = useState(first)
  const findEnd = useEffectEvent(end)
  useEffect(() => {
    const { last, scroller } = findEnd()
    if (!last || count >= all) return
    const watch = (moment: () => Promise<void>, margins: IntersectionObserverInit) => {
      const observer = new IntersectionObserver((entries) => {
        if (entries.at(-1)?.isIntersecting)
          void moment().then(() => setCount((made) => Math.max(made, count + 1)))
      }, margins)
      observer.observe(last)
      return observer
    }
    const observers = [
      watch(nextTurn, { root: scroller ?? null, rootMargin: ahead }),
      watch(freeMoment, { rootMargin: URGENT_MARGIN, scrollMargin: URGENT_MARGIN }),
    ]
    return () => observers.forEach((observer) => observer.disconnect())
  }, [count, all, ahead])
  return count
}
