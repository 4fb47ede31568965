import { useMemo, useRef } from 'react'
import { useModels } from '@/models/useModels'
import { MadeAhead, useNearby } from '@/kit/useNearby'
import { useOnline } from '@/kit/useOnline'
import { HomeProducts, HomeProductsContext } from '@/widgets/home/HomeProducts'
import { subCategories, type CategoriesProps } from './categories'
import { MenuCard } from './MenuCard'

/** How many cards are rendered at once. They fill the first screen. */
const FIRST_CARDS = 3

/** A card for each category at the top, with products of those below it. */
export function HorizonMenu({ categories }: CategoriesProps) {
  const models = useModels()
  // Another language brings other categories, and needs the products anew.
  const { cards, products } = useMemo(
    () => ({ cards: subCategories(categories), products: new HomeProducts(models) }),
    [models, categories],
  )
  const end = useRef<HTMLDivElement>(null)
  const count = useNearby({
    all: cards.length,
    first: FIRST_CARDS,
    end: () => ({ last: end.current, scroller: end.current?.closest('[data-scroller]') }),
    ahead: '0px 0px 1500px',
  })
  useOnline(() => products.retry())
  return (
    <HomeProductsContext value={products}>
      {cards.slice(0, count).map((category, i) => (
        <MadeAhead key={category.id} value={i >= FIRST_CARDS}>
          <MenuCard category={category} below={subCategories(categories, category)} />
        </MadeAhead>
      ))}
      <div ref={end} />
    </HomeProductsContext>
  )
}
