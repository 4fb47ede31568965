import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { CardName } from '@/kit/CardName'
import { classes } from '@/kit/classes'
import { Price } from '@/kit/Price'
import { Skeleton } from '@/kit/Skeleton'
import { ProductPicture } from './ProductPicture'
import { shownPrice } from './shownPrice'
import styles from './SimpleListView.module.css'

interface SimpleListViewProps {
  /** `Product.empty` shows a placeholder. */
  item: Product
  /** The price stands beside the name, or the row lies on a card of its own. Left out, it stands below the name. */
  type?: 'PriceOnTheRight' | 'BackgroundColor'
}

/** A product as a compact row: a small picture, the name and the price. It fills the available width. */
export const SimpleListView = observer(function SimpleListView({ item, type }: SimpleListViewProps) {
  const { app } = useModels()
  const flight = useId()
  const look = classes(styles.row, type && styles[type])
  if (item.isEmptyProduct)
    return (
      <div className={look} aria-hidden="true">
        <Skeleton ratio={1} className={styles.picture} />
        <div className={styles.texts}>
          <Skeleton width="70%" height={14} />
          <Skeleton width={64} height={14} />
        </div>
      </div>
    )

  const { price, regular } = shownPrice(item, app)
  return (
    <article className={look}>
      <SharedPicture name={flight}>
        <ProductPicture product={item} size="small" className={styles.picture} />
      </SharedPicture>
      <div className={styles.texts}>
        <CardName name={item.name} onOpen={() => openProduct(item, { picture: flight })} />
        <Price size="s" price={price} regular={regular} />
      </div>
    </article>
  )
})
