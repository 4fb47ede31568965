import { useContext, useEffect, useEffectEvent, type RefObject } from 'react'
import { prefersStillness } from '@/common/tools/screen'
import { NearestPageShown } from './PageShown'
import { watchSeen } from './watchSeen'

/**
 * For what moves by itself: calls `start` when the view may move, and what that returned when it has to rest. It rests
 * off the screen, under a finger or a mouse, while the keyboard is in it, and always for shoppers who have asked their
 * phone for less motion.
 */
export function useMotion(view: RefObject<HTMLElement | null>, start: (() => () => void) | false): void {
  const page = useContext(NearestPageShown)
  const moves = start !== false
  const begin = useEffectEvent(() => (start ? start() : undefined))
  useEffect(() => {
    const element = view.current
    if (!element || !moves || prefersStillness()) return
    let stop: (() => void) | undefined
    let isSeen = false
    const holders = new Set<string>()
    const update = () => {
      const may = isSeen && holders.size === 0
      if (may) stop ??= begin()
      else {
        stop?.()
        stop = undefined
      }
    }

    const listening = new AbortController()
    const listen = (event: string, follow: (event: Event) => void) =>
      element.addEventListener(event, follow, { signal: listening.signal, passive: true })
    const hold = (holder: string, isHeld: boolean) => {
      if (isHeld) holders.add(holder)
      else holders.delete(holder)
      update()
    }
    for (const event of ['touchstart', 'touchend', 'touchcancel'])
      listen(event, (touch) => hold('finger', (touch as TouchEvent).targetTouches.length > 0))
    for (const event of ['pointerenter', 'pointerleave'])
      listen(event, (pointer) => {
        if ((pointer as PointerEvent).pointerType === 'mouse') hold('mouse', event === 'pointerenter')
      })
    listen('focusin', () => hold('keyboard', element.querySelector(':focus-visible') !== null))
    listen('focusout', () => hold('keyboard', false))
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
