import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import type { ProductItem } from '@/entities/ProductItem'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { CardName } from '@/kit/CardName'
import { Skeleton } from '@/kit/Skeleton'
import { DownloadButton } from '@/widgets/product/DownloadButton'
import styles from './OrderedItem.module.css'
import { OrderedPicture } from './OrderedPicture'

interface OrderedItemProps {
  item: ProductItem
  order: Order
  /** The name of the picture that comes from the list of orders. */
  picture?: string | undefined
}

/** A line of an order; a tap opens its product. */
export const OrderedItem = observer(function OrderedItem({ item, order, picture }: OrderedItemProps) {
  const { download } = useModels()
  const { productId: id, variationId, name, quantity, addonsOptions, total } = item
  const bought = order.status === 'completed' ? download.filesOf(id, variationId) : []
  const files = bought?.filter(({ orderId }) => orderId === order.id) ?? []
  return (
    <div className={styles.item}>
      <div className={styles.picture}>
        <SharedPicture name={picture}>
          <OrderedPicture item={item} className={styles.image} />
        </SharedPicture>
      </div>
      <div className={styles.texts}>
        <CardName name={name} onOpen={() => openProduct({ id })} />
        {addonsOptions && <bdi className={styles.quiet}>{addonsOptions}</bdi>}
        <div className={styles.end}>
          <span className={styles.quiet}>
            {S.Qty}: {quantity}
          </span>
          <b className={styles.total}>{order.priceText(total)}</b>
        </div>
        <DownloadButton small files={files} className={styles.download} />
      </div>
    </div>
  )
})

export function OrderedItemSkeleton() {
  return (
    <div className={styles.item}>
      <Skeleton width={64} height={64} radius="var(--radius-m)" />
      <div className={styles.texts}>
        <Skeleton width="70%" height={16} />
        <Skeleton width="40%" height={12} />
      </div>
    </div>
  )
}
