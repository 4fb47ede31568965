import { observer } from 'mobx-react-lite'
import { useMemo, useRef, useState } from 'react'
import { Config } from '@/common/config'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openCategory, VendeloNavigate } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { LongList } from '@/kit/list/LongList'
import { Tabs } from '@/kit/Tabs'
import { subCategories } from '@/widgets/category/categories'
import { ProductCard } from '@/widgets/product/ProductCard'
import { SectionFailure } from '../SectionFailure'
import { TitledSection } from '../TitledSection'
import { useSectionProducts } from '../useSectionProducts'
import styles from './MenuLayout.module.css'

/** The categories as tabs, above the products of the chosen one. */
export const MenuLayout = observer(function MenuLayout({ title }: { title: string | undefined }) {
  const { categoryList } = useModels().category
  const menu = useRef<HTMLDivElement>(null)
  const [chosen, choose] = useState<string>()
  const tabs = useMemo(() => menuCategories(categoryList ?? []), [categoryList])
  const category = tabs.find(({ id }) => id === chosen) ?? tabs[0]
  if (!category) return null
  const showAll = () => void VendeloNavigate.pushNamed('/category', {})
  return (
    <TitledSection title={title} onSeeAll={title && !Config.isListingType ? showAll : undefined}>
      <div ref={menu} className={styles.menu}>
        <div className={styles.tabs}>
          <Tabs
            tabs={tabs.map(({ id, name }) => ({ value: id, label: name }))}
            value={category.id}
            onChange={(id) => {
              choose(id)
              // The products of the new category begin at the top.
              const { top = 0 } = menu.current?.getBoundingClientRect() ?? {}
              if (top < 0) menu.current?.scrollIntoView()
            }}
          />
        </div>
        <MenuProducts key={category.id} category={category} />
      </div>
    </TitledSection>
  )
})

/** In place of a category at the top, those below it. */
function menuCategories(categories: readonly Category[]): readonly Category[] {
  return subCategories(categories).flatMap((top) => {
    const below = subCategories(categories, top)
    return below.length > 0 ? below : [top]
  })
}

const placeholders = ['0', '1', '2', '3'].map(Product.empty)

/** How many products a tab shows. All others are a tap away. */
const MAX_PRODUCTS = 20

const MenuProducts = observer(function MenuProducts({ category }: { category: Category }) {
  const section = useMemo(() => ({ category: category.id, limit: MAX_PRODUCTS }), [category.id])
  const { value: products, error } = useSectionProducts(section)
  if (products?.length === 0) return <Empty icon="shopping_bag" title={S.noProduct} />
  const grid = (
    <LongList items={products ?? placeholders} layout="grid" itemWidth={230}>
      {(item) => <ProductCard item={item} />}
    </LongList>
  )
  return (
    <div className={styles.products}>
      {error === undefined ? grid : <SectionFailure>{grid}</SectionFailure>}
      {products && (category.count ?? 0) > products.length && (
        <Button look="soft" onClick={() => openCategory(category)}>
          {S.seeAll}
        </Button>
      )}
    </div>
  )
})
