import { useLayoutEffect, useRef, type ReactNode } from 'react'
import styles from './AboveFoot.module.css'

/** What stays at the foot of the screen while the page scrolls: the tab bar, the buttons of a page, what floats in its corner. */
const foot = '[data-foot], [data-corner] > *'

/** Above and below the notices, in pixels. */
const MARGIN = 12

/** How far above the lower edge the notices have to stand to hide nothing that stays there. */
function footHeight(notices: HTMLElement): number {
  const { left: start, height } = notices.getBoundingClientRect()
  // Short words have room beside what floats in the corner. Their own place counts, not where a finger pushes them.
  const shown = [...notices.querySelectorAll<HTMLElement>(':scope > *')]
  const left = start + Math.min(...shown.map(({ offsetLeft }) => offsetLeft))
  const right = start + Math.max(...shown.map(({ offsetLeft, offsetWidth }) => offsetLeft + offsetWidth))
  const feet = [...document.querySelectorAll(foot)]
    .filter((element) => !element.closest('[data-covered]'))
    .map((element) => element.getBoundingClientRect())
    .filter((box) => box.left < right && box.right > left)
    .toSorted((one, other) => other.bottom - one.bottom)
  let floor = innerHeight
  for (const { top, bottom } of feet) {
    if (bottom > floor - height - 2 * MARGIN) floor = Math.min(floor, top)
  }
  return innerHeight - floor
}

/** Keeps notices at the bottom of the screen, above whatever stands there. */
export function AboveFoot({ children }: { children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null)
  // As long as it shows: its page may close, and the next one has something else at the foot.
  useLayoutEffect(() => {
    const makeRoom = () => place.current?.style.setProperty('--foot', `${footHeight(place.current)}px`)
    makeRoom()
    const timer = setInterval(makeRoom, 200)
    return () => clearInterval(timer)
  }, [])
  return (
    <div ref={place} className={styles.place}>
      {children}
    </div>
  )
}
