import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { ProductModel } from '@/models/ProductModel'
import { useModels } from '@/models/useModels'
import { Page } from '@/kit/page/Page'
import { ProductList } from '@/widgets/product/ProductList'
import styles from './CategoryProducts.module.css'

interface CategoryProductsProps {
  /** Its id. The shop adds the products of the categories below it. */
  category: string
  /** One of `ProductList`. */
  layout: string | undefined
}

/** The products of a category, which scroll by themselves. */
export const CategoryProducts = observer(function CategoryProducts({
  category,
  layout,
}: CategoryProductsProps) {
  const models = useModels()
  const { langCode } = models.app
  const [products] = useState(() => new ProductModel(models))
  useEffect(() => void products.getProductsList({ categoryId: category }), [products, category, langCode])
  return (
    <Page onRefresh={products.list.refresh}>
      <div className={styles.products}>
        <ProductList list={products.list} layout={layout} />
      </div>
    </Page>
  )
})
