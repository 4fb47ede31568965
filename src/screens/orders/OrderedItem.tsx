import { observer } from 'mobx-react-lite'
import { paymentSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import type { ProductItem } from '@/entities/ProductItem'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { Services } from '@/services/Services'
import { Button } from '@/kit/Button'
import { launch } from '@/kit/launch'
import { showSnackBar } from '@/kit/showSnackBar'
import { Skeleton } from '@/kit/Skeleton'
import { useRequest } from '@/kit/useRequest'
import { ProductName } from '@/widgets/product/ProductName'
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
  const { app } = useModels()
  const { productId: id, name, quantity, addonsOptions, total } = item
  return (
    <div className={styles.item}>
      <div className={styles.picture}>
        <SharedPicture name={picture}>
          <OrderedPicture item={item} className={styles.image} />
        </SharedPicture>
      </div>
      <div className={styles.texts}>
        <ProductName name={name} onOpen={() => openProduct({ id })} />
        {addonsOptions && <bdi className={styles.quiet}>{addonsOptions}</bdi>}
        <div className={styles.end}>
          <span className={styles.quiet}>
            {S.Qty}: {quantity}
          </span>
          <b className={styles.total}>{app.priceText(total)}</b>
        </div>
        {hasDownloads(order) && <DownloadButton productId={id} />}
      </div>
    </div>
  )
})

/** Shops that send parcels sell no files here. */
function hasDownloads({ status }: Order): boolean {
  return status === 'completed' && !(paymentSettings.EnableShipping && paymentSettings.EnableAddress)
}

const DownloadButton = observer(function DownloadButton({ productId }: { productId: string }) {
  const product = useRequest(() => Services.getProduct(productId), {
    onDone: ({ files: [file] }) => (file ? void launch(file) : showSnackBar(S.notFound)),
  })
  return (
    <Button
      size="s"
      look="soft"
      icon="download"
      className={styles.download}
      busy={product.isBusy}
      onClick={() => void product.send()}
    >
      {S.download}
    </Button>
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
