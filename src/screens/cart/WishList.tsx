import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { ScrollRow } from '@/kit/ScrollRow'
import { HeaderView } from '@/widgets/home/header/HeaderView'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './WishList.module.css'

/** What the shopper saved for another day, one tap away. */
export const WishList = observer(function WishList() {
  const { products } = useModels().wishList
  if (products.length === 0) return null
  return (
    <section className={styles.wishes}>
      <HeaderView headerText={S.myWishList} onSeeAll={() => void VendeloNavigate.pushNamed('/wishlist')} />
      <ScrollRow className={styles.row}>
        {products.map((item) => (
          <ProductCard key={item.id} item={item} ratioProductImage={1.2} />
        ))}
      </ScrollRow>
    </section>
  )
})
