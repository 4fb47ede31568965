import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { Button } from '@/kit/Button'
import { CardName } from '@/kit/CardName'
import { Price } from '@/kit/Price'
import { Skeleton } from '@/kit/Skeleton'
import { Tag } from '@/kit/Tag'
import { addAndTell } from './addAndTell'
import { HeartButton } from './HeartButton'
import { isReadyForCart } from './isReadyForCart'
import styles from './ProductItemTileView.module.css'
import { ProductPicture } from './ProductPicture'
import { ProductStatus } from './ProductStatus'
import { shownPrice } from './shownPrice'

interface ProductItemTileViewProps {
  /** `Product.empty` shows a placeholder. */
  item: Product
  /** Shows how much of the stock is sold. */
  showProgressBar?: boolean
}

/** A product in a list: the picture, with name, price and cart button beside it. */
export const ProductItemTileView = observer(function ProductItemTileView({
  item,
  showProgressBar,
}: ProductItemTileViewProps) {
  const { app, cart } = useModels()
  const flight = useId()
  const ratio = app.layout.ratioProductImage
  if (item.isEmptyProduct) return <TileSkeleton ratio={ratio} />
  const { price, regular, badge } = shownPrice(item, app)
  return (
    <article className={styles.tile}>
      <div className={styles.stage}>
        <SharedPicture name={flight}>
          <ProductPicture product={item} ratio={ratio} className={styles.picture} />
        </SharedPicture>
        {badge && (
          <Tag tone="sale" className={styles.sale}>
            {badge}
          </Tag>
        )}
        <HeartButton product={item} className={styles.heart} />
      </div>
      <div className={styles.texts}>
        <p className={styles.category}>{item.categories[0]?.name}</p>
        <CardName name={item.name} onOpen={() => openProduct(item, { picture: flight })} />
        <Price size="s" price={price} regular={regular} />
        <ProductStatus product={item} showProgressBar={showProgressBar} />
        {isReadyForCart(item) && (
          <Button
            size="s"
            look="soft"
            icon="shopping_bag"
            className={styles.add}
            onClick={() => addAndTell(cart, { product: item })}
          >
            {S.addToCart}
          </Button>
        )}
      </div>
    </article>
  )
})

function TileSkeleton({ ratio }: { ratio: number }) {
  return (
    <div className={styles.tile} aria-hidden="true">
      <Skeleton ratio={ratio} className={styles.picture} />
      <div className={styles.texts}>
        <Skeleton width="40%" height={10} />
        <Skeleton lines={2} className={styles.nameLines} />
        <Skeleton width="30%" height={14} />
        <Skeleton width="70%" height={36} radius="var(--radius-s)" className={styles.add} />
      </div>
    </div>
  )
}
