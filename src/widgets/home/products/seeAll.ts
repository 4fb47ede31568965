import type { Category } from '@/entities/Category'
import type { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import { openSection, VendeloNavigate } from '@/routes'
import { saleTimeLeft } from './saleTimeLeft'

interface ShownList {
  readonly section: ProductSection
  readonly showCountdown: boolean
  /** Those that the section shows. */
  readonly products?: readonly Product[]
  readonly categories?: readonly Category[]
}

/** Opens the sub-categories of a section's category. Where there are none, and for a sale, opens the whole list. */
export function seeAll({ section, showCountdown, products = [], categories = [] }: ShownList): void {
  const { category, onSale } = section
  if (!onSale && categories.some(({ parent }) => parent === category)) {
    void VendeloNavigate.pushNamed('/category', { parentCategoryId: category, layout: 'grid' })
    return
  }
  openSection(section, { products, showCountdown, countdownDuration: saleTimeLeft(products) })
}
