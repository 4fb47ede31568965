import { useMemo, useState } from 'react'
import { HomeProducts } from '@/models/HomeProducts'
import { useModels } from '@/models/useModels'
import { LongList } from '@/kit/list/LongList'
import { useOnline } from '@/kit/loading/useOnline'
import { useRenewal } from '@/kit/page/useRenewal'
import { HomeProductsContext } from '@/widgets/home/useSectionProducts'
import { subCategories, type CategoriesProps } from './categories'
import { MenuCard } from './MenuCard'

/** A card for each category at the top, with products of those below it. */
export function HorizonMenu({ categories }: CategoriesProps) {
  const { app } = useModels()
  // These show until the shop has told today's prices.
  const [before, renew] = useState<HomeProducts>()
  const [chosen] = useState(() => new Map<string, string>())
  // Another language brings other categories, and needs the products anew.
  const { cards, products } = useMemo(
    () => ({
      cards: subCategories(categories),
      products: new HomeProducts(app.langCode, { before }),
    }),
    [app, categories, before],
  )
  useRenewal(() => renew(products))
  useOnline(() => products.retry())
  return (
    <HomeProductsContext value={products}>
      <LongList items={cards}>
        {(category) => (
          <MenuCard category={category} below={subCategories(categories, category)} chosen={chosen} />
        )}
      </LongList>
    </HomeProductsContext>
  )
}
