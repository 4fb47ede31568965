import { useEffect, useRef } from 'react'
import { readableOn } from '@/kit/theme'
import { Logo } from './Logo'
import styles from './LogoBar.module.css'
import type { LogoProps } from './readLogo'

interface LogoBarProps {
  logo: LogoProps
  /** Hides while the page scrolls down, and shows again as soon as it scrolls up. */
  floats: boolean
}

/** The app bar of the home page: the logo, on the colour that its entry names. */
export function LogoBar({ logo, floats }: LogoBarProps) {
  const bar = useRef<HTMLElement>(null)
  const { color: background, image } = logo

  useEffect(() => {
    const scroller = floats ? bar.current?.closest('[data-scroller]') : undefined
    if (!scroller) return
    let last = scroller.scrollTop
    const follow = () => {
      const { scrollTop } = scroller
      bar.current?.toggleAttribute('data-away', scrollTop > last && scrollTop > 56)
      bar.current?.toggleAttribute('data-over', scrollTop > 0)
      last = scrollTop
    }
    scroller.addEventListener('scroll', follow, { passive: true })
    return () => scroller.removeEventListener('scroll', follow)
  }, [floats])

  return (
    <header
      ref={bar}
      className={floats ? styles.floating : styles.pinned}
      data-colored={background && !image ? '' : undefined}
      style={{ backgroundColor: background, color: readableOn(background) }}
    >
      <Logo {...logo} color={undefined} />
    </header>
  )
}
