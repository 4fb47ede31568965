import { useContext } from 'react'
import type { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import { useModels } from '@/models/useModels'
import { openSection, VendeloNavigate } from '@/routes'
import { NearestPageShown } from '@/kit/page/PageShown'
import { subCategories } from '@/widgets/category/categories'
import { saleTimeLeft } from './saleTimeLeft'

interface ShownList {
  readonly showCountdown?: boolean
  /** Those that the section shows. */
  readonly products?: readonly Product[] | undefined
}

/** Opens the sub-categories of a section's category. Where there are none, and for a sale, opens the whole list. */
export function useSeeAll(section: ProductSection, { showCountdown, products = [] }: ShownList = {}) {
  const { category: model } = useModels()
  const page = useContext(NearestPageShown)
  return async () => {
    const { category, onSale } = section
    if (category && !onSale) {
      const below = subCategories(await model.awaitList(), { id: category })
      // The shopper may have gone elsewhere meanwhile.
      if (!page.isShown) return
      if (below.length > 0) {
        void VendeloNavigate.pushNamed('/category', { parentCategoryId: category, layout: 'grid' })
        return
      }
    }
    openSection(section, { products, showCountdown, countdownDuration: saleTimeLeft(products) })
  }
}
