/*
 * Shows the products of the stored wish list in a band below the cart, with a way to the full
 * list.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { HeaderView } from '@/kit/HeaderView'
import { LongList } from '@/kit/list/LongList'
import { ProductCard } from '@/widgets/product/ProductCard'
import { useStoredProducts } from '@/widgets/product/useStoredProducts'
import styles from './WishList.module.css'

/** What the shopper saved for another day, one tap away. */
export const WishList = observer(function WishList() {
  const products = useStoredProducts(useModels().wishList)
  // Without products the heading would stand over nothing, so the whole section goes. The hook has
  // to run before this return, as hooks need the same order on every render.
  if (products.length === 0) return null
  return (
    <section className={styles.wishes}>
      <HeaderView headerText={S.myWishList} onSeeAll={() => void VendeloNavigate.pushNamed('/wishlist')} />
      <LongList items={products} layout="band" itemWidth={200} itemShare={0.38}>
        {(item) => <ProductCard item={item} ratioProductImage={1.2} />}
      </LongList>
    </section>
  )
})
