import { createContext, useEffect, useEffectEvent, useState } from 'react'
import { freeMoment, idle } from '@/common/tools/idle'

/** Whether a view is made before it comes into sight: its rows begin with one item, and its pictures load at once. */
export const MadeAhead = createContext(false)

interface List {
  all: number
  /** So many are made at once; the others follow one by one. */
  first: number
  /** The last one made, and what scrolls it. */
  end: () => { last: Element | null | undefined; scroller: Element | null | undefined }
  /** How far beyond the visible part the list is made, as the margin of an `IntersectionObserver`. */
  ahead: string
}

/** What is this near to the screen can't wait until the page lies still. */
const NEAR = '800px 50%'

let last = Promise.resolve()

/** One after the other, whichever list asks: each item is drawn before the next is made. */
function turn(): Promise<void> {
  last = last.then(idle)
  return last
}

/** Counts the items of a long list up to well beyond its visible part. They are made while the page lies still. */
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
      watch(turn, { root: scroller ?? null, rootMargin: ahead }),
      watch(freeMoment, { rootMargin: NEAR, scrollMargin: NEAR }),
    ]
    return () => observers.forEach((observer) => observer.disconnect())
  }, [count, all, ahead])
  return count
}
