import { observer } from 'mobx-react-lite'
import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useDownloads } from '@/models/useDownloads'
import { useModels } from '@/models/useModels'
import { LongList } from '@/kit/list/LongList'
import { Page } from '@/kit/page/Page'
import { ExpandingBottomSheet } from '@/widgets/cart/ExpandingBottomSheet'
import { useStoredProducts } from '@/widgets/product/useStoredProducts'
import { EmptyWishlist } from './EmptyWishlist'
import { WishlistItem } from './WishlistItem'
import styles from './WishListScreen.module.css'

/** What the shopper marked with a heart, as a tab or as a page. */
export default observer(function WishListScreen() {
  const products = useStoredProducts(useModels().wishList)
  useDownloads(products.some(({ isDownloadable }) => isDownloadable))
  return (
    <Page
      title={S.myWishList}
      grey
      padded
      narrow
      corner={advancedSettings.EnableShoppingCart ? <ExpandingBottomSheet /> : undefined}
    >
      {products.length === 0 ? (
        <EmptyWishlist />
      ) : (
        <>
          <p className={styles.count}>{S.nItems(products.length)}</p>
          <LongList items={products} layout="card">
            {renderItem}
          </LongList>
        </>
      )}
    </Page>
  )
})

const renderItem = (product: Product) => <WishlistItem product={product} />
