/*
 * Loads the products of a section and shows them under a title, in the layout that the section
 * names. Placeholders fill the list until products arrive, an empty result removes the section,
 * and an error wraps the list in `SectionFailure`.
 */
import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { Product } from '@/entities/Product'
import { lazyView } from '@/kit/loading/lazyView'
import { SectionFailure } from '../SectionFailure'
import { TitledSection } from '../TitledSection'
import { useSectionProducts } from '../useSectionProducts'
import { ProductListTitle } from './ProductListTitle'
import { ProductRow } from './ProductRow'
import { ProductStaggered } from './ProductStaggered'
import type { ProductListProps } from './readProductList'
import { saleTimeLeft } from './saleTimeLeft'
import { useSeeAll } from './useSeeAll'

/**
 * Loaded by a dynamic import, because only some layouts need these two.
 */
const LargeCards = lazyView(async () => (await import('./LargeCards')).LargeCards)
const SimpleRows = lazyView(async () => (await import('./SimpleRows')).SimpleRows)

/**
 * Made once for the module, so each render gets the same six objects.
 */
const placeholders = Array.from({ length: 6 }, (_, i) => Product.empty(String(i)))

/** A titled list of the shop's products. Without products it takes no space. */
export const ProductListLayout = observer(function ProductListLayout(props: ProductListProps) {
  const { section, cached, image, showCountdown = false } = props
  const { value: products, error } = useSectionProducts(section, cached)
  // Worked out again only when the list changes, not on each render.
  const timeLeft = useMemo(() => products && saleTimeLeft(products), [products])
  const seeAll = useSeeAll(section, { showCountdown, products })
  // Undefined means not loaded yet and must not end up here; only a loaded, empty list does.
  if (products?.length === 0) return null
  // Large cards explain themselves: only a name gives them a title.
  const isTitled = section.name || section.layout !== 'largeCardHorizontalListItems'
  // `products` comes after the spread, so that nothing in `props` can replace it.
  const list = <Products {...props} products={products ?? placeholders} />
  return (
    <TitledSection
      title={section.name}
      image={image}
      showCountdown={showCountdown && timeLeft !== 0}
      countdownDuration={timeLeft}
      onSeeAll={isTitled ? seeAll : undefined}
    >
      {error === undefined ? list : <SectionFailure>{list}</SectionFailure>}
    </TitledSection>
  )
})

/**
 * `imageWidth` matters only to large cards, `isSnapping` and `showSaleBar` only to the row.
 */
function Products({
  section: { layout },
  isSnapping,
  showSaleBar,
  imageWidth,
  products,
}: ProductListProps & { products: readonly Product[] }) {
  switch (layout) {
    case 'staggered':
      return <ProductStaggered products={products} />
    case 'listTile':
      return <ProductListTitle products={products} />
    case 'largeCardHorizontalListItems':
      return <LargeCards products={products} imageWidth={imageWidth} />
    case 'simpleVerticalListItems':
      return <SimpleRows products={products} />
    // Also takes a missing or unknown layout, for which `ProductRow` has a usual width.
    default:
      return (
        <ProductRow layout={layout} isSnapping={isSnapping} showSaleBar={showSaleBar} products={products} />
      )
  }
}
