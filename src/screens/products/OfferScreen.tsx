import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { LongList } from '@/kit/list/LongList'
import { Page } from '@/kit/page/Page'
import { ProductCard } from '@/widgets/product/ProductCard'

/** The products that a message of the shop names, and no others. */
export const OfferScreen = observer(function OfferScreen({ products }: { products: readonly Product[] }) {
  return (
    <Page title={S.hotOffers} padded>
      <LongList items={products} layout="grid" itemWidth={230}>
        {(product) => <ProductCard item={product} />}
      </LongList>
    </Page>
  )
})
