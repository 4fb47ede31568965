import { observer } from 'mobx-react-lite'
import { useDeferredValue, useState } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { ProductModel } from '@/models/ProductModel'
import { useModels } from '@/models/useModels'
import { LoadMore } from '@/kit/LoadMore'
import { ScrollRow } from '@/kit/ScrollRow'
import { HeaderView } from '@/widgets/home/header/HeaderView'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './RelatedProduct.module.css'

/** Other products of the same category. They load when the shopper has scrolled near them. */
export const RelatedProduct = observer(function RelatedProduct({ product }: { product: Product }) {
  const models = useModels()
  const [{ list, getProductsList }] = useState(() => new ProductModel(models))
  // Drawing all cards at once would make scrolling stutter.
  const others = useDeferredValue(list.items).filter(({ id }) => id !== product.id)
  if (list.page > 0 && others.length === 0) return null
  return (
    <section className={styles.related}>
      {list.page === 0 ? (
        <LoadMore
          loading={list.isLoading}
          ended={false}
          failed={list.error !== undefined}
          onMore={() => void getProductsList({ categoryId: product.categoryId })}
        />
      ) : (
        <>
          <HeaderView headerText={S.youMightAlsoLike} />
          <ScrollRow className={styles.row}>
            {others.map((item) => (
              <ProductCard key={item.id} item={item} />
            ))}
          </ScrollRow>
        </>
      )}
    </section>
  )
})
