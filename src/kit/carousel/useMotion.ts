import { useContext, useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import { prefersStillness } from '@/common/tools/screen'
import { NearestPageShown } from '../page/PageShown'
import { watchSeen } from '../watchSeen'

/**
 * For what moves by itself: calls `start` when the view may move, and what that returned when it has to rest. It rests
 * off the screen and under a mouse. The first touch, and a keyboard that comes to it, stop it for good; it never moves for
 * shoppers who have asked their phone for less motion.
 */
export function useMotion(view: RefObject<HTMLElement | null>, start: (() => () => void) | false): void {
  const page = useContext(NearestPageShown)
  const moves = start !== false
  const isStopped = useRef(false)
  const begin = useEffectEvent(() => (start ? start() : undefined))
  useEffect(() => {
    const element = view.current
    if (!element || !moves || isStopped.current || prefersStillness()) return
    let stop: (() => void) | undefined
    let isSeen = false
    let isUnderMouse = false
    const update = () => {
      if (isSeen && !isUnderMouse && !isStopped.current) stop ??= begin()
      else {
        stop?.()
        stop = undefined
      }
    }

    const listening = new AbortController()
    const listen = (event: string, follow: (event: Event) => void) =>
      element.addEventListener(event, follow, { signal: listening.signal, passive: true })
    for (const event of ['pointerenter', 'pointerleave'])
      listen(event, (pointer) => {
        isUnderMouse = event === 'pointerenter' && (pointer as PointerEvent).pointerType === 'mouse'
        update()
      })
    for (const event of ['pointerdown', 'focusin'])
      listen(event, () => {
        isStopped.current ||= event === 'pointerdown' || element.querySelector(':focus-visible') !== null
        update()
      })
    const unwatch = watchSeen(element, page, (seen) => {
      isSeen = seen
      update()
    })
    return () => {
      unwatch()
      listening.abort()
      stop?.()
    }
  }, [view, moves, page])
}
