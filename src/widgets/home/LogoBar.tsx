import { useEffect, useRef } from 'react'
import { HexColor } from '@/common/tools/HexColor'
import { colorsFrom } from '@/kit/theme'
import type { SectionProps } from './DynamicLayout'
import { Logo } from './Logo'
import styles from './LogoBar.module.css'

interface LogoBarProps extends SectionProps {
  /** Goes away while the page moves on, and comes back with the first move up. */
  floats: boolean
}

/** The shop's logo as the bar of the home page. The entry's colour is its ground. */
export function LogoBar({ config, floats }: LogoBarProps) {
  const bar = useRef<HTMLElement>(null)
  const ground = HexColor(config.color)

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
      style={{ backgroundColor: ground, color: ground && colorsFrom(ground, false)?.['--color-on-primary'] }}
    >
      <Logo config={config} color="inherit" />
    </header>
  )
}
