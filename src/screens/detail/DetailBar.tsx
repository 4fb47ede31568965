import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState, type RefObject } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { AppBar } from '@/kit/AppBar'
import { classes } from '@/kit/classes'
import { IconButton } from '@/kit/IconButton'
import { usePageShown } from '@/kit/PageShown'
import { HeartButton } from '@/widgets/product/HeartButton'
import styles from './DetailBar.module.css'
import type { GalleryHandle } from './gallery/ProductGallery'
import { openCart } from './openCart'
import { ProductMenu } from './ProductMenu'

interface DetailBarProps {
  product: Product
  gallery: RefObject<GalleryHandle | null>
  /** Stands at the end of the picture. Once it has scrolled past, the bar gets a background. */
  edge: RefObject<HTMLElement | null>
  /** The product's name on the page. Once it has scrolled past, the bar shows the name. */
  title: RefObject<HTMLElement | null>
  isWide: boolean
  /** The cart is in the corner of the page, and not in the bar. */
  cartFloats?: boolean
  /** False in the first frame: the buttons at the end come after it. */
  showsAll: boolean
}

export const DetailBar = observer(function DetailBar({
  product,
  gallery,
  edge,
  title,
  isWide,
  cartFloats,
  showsAll,
}: DetailBarProps) {
  const { cart } = useModels()
  const bar = useRef<HTMLDivElement>(null)
  const [isMenuOpen, setMenuOpen] = useState(false)
  const isShown = usePageShown()

  useEffect(() => {
    if (!isShown) return
    const height = bar.current?.offsetHeight ?? 0
    const observer = new IntersectionObserver(
      (entries) => {
        for (const { target, isIntersecting, boundingClientRect } of entries) {
          const isAbove = !isIntersecting && boundingClientRect.top < height
          bar.current?.toggleAttribute(target === title.current ? 'data-named' : 'data-solid', isAbove)
        }
      },
      { rootMargin: `-${height}px 0px 0px` },
    )
    if (edge.current) observer.observe(edge.current)
    if (title.current) observer.observe(title.current)
    return () => observer.disconnect()
  }, [edge, title, isShown])

  return (
    <div ref={bar} className={classes(styles.bar, isWide && styles.wide)}>
      <AppBar
        transparent={!isWide}
        middle={<h1 className={styles.title}>{product.name}</h1>}
        end={
          showsAll && (
            <>
              <HeartButton product={product} size={20} />
              {!cartFloats && (
                <IconButton
                  icon="shopping_bag"
                  label={S.myCart}
                  look="floating"
                  size={20}
                  badge={cart.totalCartQuantity}
                  onClick={() => void openCart()}
                />
              )}
              <IconButton
                icon="more_vertical"
                label={S.showMenuTooltip}
                look="floating"
                size={20}
                onClick={() => setMenuOpen(true)}
              />
            </>
          )
        }
      />
      <ProductMenu
        product={product}
        open={isMenuOpen}
        onClose={() => setMenuOpen(false)}
        onShowGallery={() => gallery.current?.enlarge()}
      />
    </div>
  )
})
