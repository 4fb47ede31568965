import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { ProductModel } from '@/models/ProductModel'
import { useModels } from '@/models/useModels'
import { HeaderView } from '@/kit/HeaderView'
import { LoadMore } from '@/kit/list/LoadMore'
import { LongList } from '@/kit/list/LongList'
import { MadeAhead } from '@/kit/MadeAhead'
import { SkipLink } from '@/kit/page/SkipLink'
import { useRenewal } from '@/kit/page/useRenewal'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './RelatedProduct.module.css'

/** Other products of the same category. They load when the shopper has scrolled near them. */
export const RelatedProduct = observer(function RelatedProduct({ product }: { product: Product }) {
  const models = useModels()
  const [{ list, getProductsList }] = useState(() => new ProductModel(models))
  useRenewal(() => void list.refresh())
  const others = list.items.filter(({ id }) => id !== product.id)
  if (product.isEmptyProduct || (list.page > 0 && others.length === 0)) return null
  return (
    <section className={styles.related}>
      <SkipLink />
      {list.page === 0 ? (
        <LoadMore
          loading={list.isLoading}
          ended={false}
          failed={list.error !== undefined}
          // Many look at a product and never come this far.
          margin="150px"
          onMore={() => void getProductsList({ categoryId: product.categoryId })}
        />
      ) : (
        <>
          <HeaderView headerText={S.youMightAlsoLike} />
          <MadeAhead value>
            <LongList items={others} layout="band" itemWidth={200} itemShare={0.38}>
              {(item) => <ProductCard item={item} />}
            </LongList>
          </MadeAhead>
        </>
      )}
    </section>
  )
})
