import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { useModels } from '@/models/useModels'
import { Tabs } from '@/kit/Tabs'
import type { CategoriesProps } from './categories'
import { CategoryProducts } from './CategoryProducts'
import styles from './SubCategories.module.css'

/** A row with the names of all categories above the products of the chosen one. */
export const SubCategories = observer(function SubCategories({ categories }: CategoriesProps) {
  const { productListLayout } = useModels().app.layout
  const [chosen, choose] = useState<string>()
  const category = categories.find(({ id }) => id === chosen) ?? categories[0]
  if (!category) return null
  return (
    <>
      <Tabs
        tabs={categories.map(({ id, name }) => ({ value: id, label: name }))}
        value={category.id}
        onChange={choose}
      />
      <div className={styles.products}>
        <CategoryProducts key={category.id} category={category.id} layout={productListLayout} />
      </div>
    </>
  )
})
