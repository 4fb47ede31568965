import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { CardName } from '@/kit/CardName'
import { classes } from '@/kit/classes'
import { Price } from '@/kit/Price'
import { Skeleton } from '@/kit/Skeleton'
import { Tag } from '@/kit/Tag'
import { CartButton } from './CartButton'
import { HeartButton } from './HeartButton'
import styles from './ProductCard.module.css'
import { ProductPicture } from './ProductPicture'
import { ProductStatus } from './ProductStatus'
import { shownPrice } from './shownPrice'

interface ProductCardProps {
  /** `Product.empty` shows a placeholder. */
  item: Product
  /** Shows how much of the stock is sold. */
  showProgressBar?: boolean
  /** Loads the picture at once, not only when the card comes near. */
  eager?: boolean
  /** Shows the picture alone. */
  imageOnly?: boolean
  /** Height of the picture by its width; the shop's setting by default. */
  ratioProductImage?: number
  /** All products around it come from one store, so that none has to name it. */
  isOneStore?: boolean
  /** Hides the buttons. For the category tab with the `categoryLayout` "card". */
  originTag?: 'FromCAt'
}

/** A product in a row or a grid. It fills the available width. */
export const ProductCard = observer(function ProductCard({
  item,
  showProgressBar,
  eager,
  imageOnly,
  ratioProductImage,
  isOneStore,
  originTag,
}: ProductCardProps) {
  const { app } = useModels()
  const flight = useId()
  const ratio = ratioProductImage ?? app.layout.ratioProductImage
  if (item.isEmptyProduct)
    return <ProductCardSkeleton ratio={ratio} imageOnly={imageOnly} showProgressBar={showProgressBar} />

  const open = () => openProduct(item, { picture: flight })
  const picture = (
    <SharedPicture name={flight}>
      <ProductPicture product={item} ratio={ratio} eager={eager} className={styles.picture} />
    </SharedPicture>
  )
  if (imageOnly)
    return (
      <button type="button" className={styles.imageOnly} aria-label={item.name} onClick={open}>
        {picture}
      </button>
    )

  const { price, regular, badge } = shownPrice(item, app)
  return (
    <article className={styles.card}>
      <div className={styles.stage}>
        {picture}
        {badge && (
          <Tag tone="sale" className={styles.sale}>
            {badge}
          </Tag>
        )}
        {originTag !== 'FromCAt' && (
          <>
            <HeartButton product={item} className={styles.heart} />
            <CartButton product={item} className={styles.cart} />
          </>
        )}
      </div>
      <div className={styles.texts}>
        <CardName name={item.name} onOpen={open} className={styles.name} />
        <Price size="s" price={price} regular={regular} className={styles.price} />
        <ProductStatus product={item} showProgressBar={showProgressBar} />
        {!isOneStore && item.store?.name && (
          <p className={styles.vendor}>
            {S.soldBy} <bdi>{item.store.name}</bdi>
          </p>
        )}
      </div>
    </article>
  )
})

type SkeletonProps = Pick<ProductCardProps, 'imageOnly' | 'showProgressBar'> & { ratio: number }

/** The placeholder of a card, in the same size. */
function ProductCardSkeleton({ ratio, imageOnly, showProgressBar }: SkeletonProps) {
  if (imageOnly) return <Skeleton height="100%" className={styles.picture} />
  return (
    <div className={styles.card} aria-hidden="true">
      <div className={styles.stage}>
        <Skeleton ratio={ratio} className={styles.picture} />
      </div>
      <div className={styles.texts}>
        <div className={classes(styles.name, styles.nameLines)}>
          <Skeleton lines={2} />
        </div>
        <div className={styles.price}>
          <Skeleton width={64} height={14} />
        </div>
        {showProgressBar && <Skeleton width="80%" className={styles.saleLine} />}
      </div>
    </div>
  )
}
