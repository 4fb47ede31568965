import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { CardName } from '@/kit/CardName'
import { Price } from '@/kit/Price'
import { Skeleton } from '@/kit/Skeleton'
import { CartButton } from './CartButton'
import { HeartButton } from './HeartButton'
import styles from './PinterestCard.module.css'
import { ProductPicture } from './ProductPicture'
import { ProductStatus } from './ProductStatus'
import { shownPrice } from './shownPrice'

interface PinterestCardProps {
  /** `Product.empty` shows a placeholder. */
  item: Product
  showCart?: boolean
  /** Shows the picture and the heart alone. */
  showOnlyImage?: boolean
}

/** A product in a masonry list: its picture keeps its own proportions. */
export const PinterestCard = observer(function PinterestCard({
  item,
  showCart,
  showOnlyImage,
}: PinterestCardProps) {
  const { app } = useModels()
  const flight = useId()
  if (item.isEmptyProduct) return <Skeleton ratio={app.layout.ratioProductImage} radius="var(--radius-l)" />
  const open = () => openProduct(item, { picture: flight })
  const { price, regular } = shownPrice(item, app)
  return (
    <article className={styles.card}>
      <div className={styles.stage}>
        <SharedPicture name={flight}>
          <ProductPicture product={item} ratio={app.layout.ratioProductImage} natural />
        </SharedPicture>
        <HeartButton product={item} className={styles.heart} />
      </div>
      {showOnlyImage ? (
        <button type="button" className={styles.open} aria-label={item.name} onClick={open} />
      ) : (
        <div className={styles.texts}>
          <CardName name={item.name} onOpen={open} />
          <Price size="s" price={price} regular={regular} />
          <ProductStatus product={item} />
          {showCart && <CartButton product={item} className={styles.cart} />}
        </div>
      )}
    </article>
  )
})
