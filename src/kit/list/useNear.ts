import { useEffect, useEffectEvent, type RefObject } from 'react'

interface Nearness {
  /** Watches only while this is true. It has to change with each page: a short page may leave the end visible. */
  when: boolean
  /** How far outside the visible part counts as near: a `rootMargin`. */
  margin: string
  /** What scrolls; the page or sheet around the element by default. */
  scroller?: (element: Element) => Element | null
}

/** Calls `onNear` when the element comes near the visible part of what scrolls, to load more before it is seen. */
export function useNear(
  element: RefObject<Element | null>,
  onNear: () => void,
  { when, margin, scroller = (inner) => inner.closest('[data-scroller]') }: Nearness,
): void {
  const near = useEffectEvent(onNear)
  const rootOf = useEffectEvent(scroller)
  useEffect(() => {
    if (!element.current || !when) return
    const observer = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && near(), {
      root: rootOf(element.current),
      rootMargin: margin,
    })
    observer.observe(element.current)
    return () => observer.disconnect()
  }, [element, when, margin])
}
