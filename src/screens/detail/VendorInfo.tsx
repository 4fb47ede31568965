import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { openStore } from '@/routes'
import { Avatar } from '@/kit/Avatar'
import { ListRow } from '@/kit/list/ListRow'
import { StoreRating } from '@/widgets/store/StoreRating'
import styles from './VendorInfo.module.css'

/** Which store of the marketplace sells the product, and the way to it. */
export const VendorInfo = observer(function VendorInfo({ product: { store } }: { product: Product }) {
  if (!store) return null
  return (
    <div className={styles.vendor}>
      <ListRow
        start={<Avatar src={store.image} name={store.name} size={48} />}
        title={<bdi>{store.name}</bdi>}
        subtitle={store.rating > 0 ? <StoreRating store={store} /> : <bdi>{store.address}</bdi>}
        end={
          <span className={styles.visit} data-clear>
            {S.visitStore}
          </span>
        }
        onClick={() => openStore(store)}
      />
    </div>
  )
})
