import { useRef } from 'react'
import { useMotion } from '@/kit/carousel/useMotion'
import styles from './BannerAnimated.module.css'
import { BannerImageItem } from './BannerImageItem'
import type { BannerAnimatedProps } from './readBannerAnimated'

/** A picture that slowly comes closer and goes back, with words over it. */
export function BannerAnimated({ image, text, height, padding, radius, target }: BannerAnimatedProps) {
  const view = useRef<HTMLDivElement>(null)
  useMotion(view, () => {
    const { dataset } = view.current!
    dataset['moves'] = ''
    return () => delete dataset['moves']
  })
  // The shop has measured it on a phone.
  const style = height
    ? { height: `clamp(${height}px, ${height / 3.9}cqw, max(${height}px, 50vh))` }
    : undefined
  return (
    <div ref={view} className={styles.banner} style={{ padding, '--corner': `${radius}px` }}>
      <div className={styles.frame} style={style}>
        <div className={styles.picture}>
          <BannerImageItem
            banner={{ image, name: text, background: image, padding: 0, radius: 0, target }}
            ratio={height ? undefined : 0.5}
          />
        </div>
        {text && <h2 className={styles.text}>{text}</h2>}
      </div>
    </div>
  )
}
