import { observer } from 'mobx-react-lite'
import { useContext, useState, type RefObject } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { IconButton } from '@/kit/IconButton'
import { PictureBar } from '@/kit/page/PictureBar'
import { HeartButton } from '@/widgets/product/HeartButton'
import type { GalleryHandle } from './gallery/ProductGallery'
import { openCart } from './openCart'
import { ProductMenu } from './ProductMenu'
import { ShowsAll } from './ShowsAll'

interface DetailBarProps {
  product: Product
  gallery: RefObject<GalleryHandle | null>
  /** Stands at the end of the picture. */
  edge: RefObject<HTMLElement | null>
  /** The product's name on the page. */
  title: RefObject<HTMLElement | null>
  isWide: boolean
  /** The cart is in the corner of the page, and not in the bar. */
  cartFloats?: boolean
}

export const DetailBar = observer(function DetailBar({
  product,
  gallery,
  edge,
  title,
  isWide,
  cartFloats,
}: DetailBarProps) {
  const { cart } = useModels()
  const showsAll = useContext(ShowsAll)
  const [isMenuOpen, setMenuOpen] = useState(false)

  return (
    <>
      <PictureBar
        title={product.name}
        edge={edge}
        heading={title}
        isBelow={isWide}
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
    </>
  )
})
