import { useLayoutEffect, useRef, type ReactNode } from 'react'
import styles from './AboveFoot.module.css'

/** How much of the screen the tab bar and the foot of the page take, whose buttons have to stay in reach. */
function footHeight(): number {
  const feet = [...document.querySelectorAll('[data-foot]')].filter((foot) => !foot.closest('[data-covered]'))
  return innerHeight - Math.min(innerHeight, ...feet.map((foot) => foot.getBoundingClientRect().top))
}

/** Keeps notices at the bottom of the screen, above whatever stands there. */
export function AboveFoot({ children }: { children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null)
  // As long as it shows: its page may close, and the next one has something else at the foot.
  useLayoutEffect(() => {
    const makeRoom = () => place.current?.style.setProperty('--foot', `${footHeight()}px`)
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
