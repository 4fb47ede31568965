import { useEffect, useEffectEvent, useState } from 'react'
import { idle } from '@/common/tools/idle'

interface List {
  all: number
  /** So many are made at once. */
  first: number
  /** So many follow each time. */
  step: number
  /** The last one made, and what scrolls it. */
  end: () => { last: Element | null | undefined; scroller: Element | null | undefined }
  /** How far beyond the visible part the list is made, as the margin of an `IntersectionObserver`. */
  ahead: string
}

/** Counts the items of a long list up to a little beyond its visible part. The others are made when they come near. */
export function useNearby({ all, first, step, end, ahead }: List): number {
  const [count, setCount] = useState(first)
  const findEnd = useEffectEvent(end)
  useEffect(() => {
    const { last, scroller } = findEnd()
    if (!last || count >= all) return
    const observer = new IntersectionObserver(
      ([entry]) => {
        if (entry?.isIntersecting) void idle().then(() => setCount(count + step))
      },
      { root: scroller ?? null, rootMargin: ahead },
    )
    observer.observe(last)
    return () => observer.disconnect()
  }, [count, all, step, ahead])
  return count
}
