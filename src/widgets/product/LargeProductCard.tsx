import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { CardName } from '@/kit/CardName'
import { Price } from '@/kit/Price'
import { Skeleton } from '@/kit/Skeleton'
import styles from './LargeProductCard.module.css'
import { ProductPicture } from './ProductPicture'
import { shownPrice } from './shownPrice'

const PICTURE_RATIO = 1.7

/** A tall picture of a product with its name and price on it. It fills the available width. */
export const LargeProductCard = observer(function LargeProductCard({ item }: { item: Product }) {
  const { app } = useModels()
  const flight = useId()
  if (item.isEmptyProduct) return <Skeleton ratio={PICTURE_RATIO} radius="var(--radius-l)" />
  const { price, regular } = shownPrice(item, app)
  return (
    <article className={styles.card}>
      <SharedPicture name={flight}>
        <ProductPicture product={item} ratio={PICTURE_RATIO} />
      </SharedPicture>
      <div className={styles.texts}>
        <CardName
          name={item.name}
          onOpen={() => openProduct(item, { picture: flight })}
          className={styles.name}
        />
        <Price price={price} regular={regular} />
      </div>
    </article>
  )
})
