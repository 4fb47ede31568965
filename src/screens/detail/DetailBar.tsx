import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState, type RefObject } from 'react'
import { controls } from '@/generated/controls'
import type { Product } from '@/models/entities/Product'
import { AppBar } from '@/widgets/common/AppBar'
import { classes } from '@/widgets/common/classes'
import { IconButton } from '@/widgets/common/IconButton'
import { HeartButton } from '@/widgets/product/HeartButton'
import styles from './DetailBar.module.css'
import { ProductMenu } from './ProductMenu'

interface DetailBarProps {
  product: Product
  /** The name on the page: once it has scrolled away, the bar shows it. */
  title: RefObject<HTMLElement | null>
  isWide: boolean
}

export const DetailBar = observer(function DetailBar({ product, title, isWide }: DetailBarProps) {
  const bar = useRef<HTMLDivElement>(null)
  const [isMenuOpen, setMenuOpen] = useState(false)

  useEffect(() => {
    if (!title.current || !bar.current) return
    const observer = new IntersectionObserver(
      ([entry]) => {
        const isAbove = entry !== undefined && !entry.isIntersecting && entry.boundingClientRect.top < 200
        bar.current?.toggleAttribute('data-solid', isAbove)
      },
      { rootMargin: `-${bar.current.offsetHeight}px 0px 0px` },
    )
    observer.observe(title.current)
    return () => observer.disconnect()
  }, [title])

  return (
    <div ref={bar} className={classes(styles.bar, isWide && styles.wide)}>
      <AppBar
        transparent={!isWide}
        title={<span className={styles.title}>{product.name}</span>}
        end={
          <>
            <HeartButton product={product} size={20} />
            <IconButton
              icon="more_vertical"
              label={controls.showMenuTooltip}
              look="floating"
              onClick={() => setMenuOpen(true)}
            />
          </>
        }
      />
      <ProductMenu product={product} open={isMenuOpen} onClose={() => setMenuOpen(false)} />
    </div>
  )
})
