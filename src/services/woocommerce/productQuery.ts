import type { Query } from '@/common/http/address'
import type { ProductSection } from '@/entities/ProductSection'
import { sectionSize } from '../sectionSize'
import { shopLanguage } from './shopLanguage'

/** What WooCommerce is asked for the products of a section. */
export function productQuery(section: ProductSection, lang: string): Query {
  return {
    status: 'publish',
    lang: shopLanguage(lang),
    category: section.category,
    tag: section.tag,
    featured: section.featured,
    on_sale: section.onSale,
    page: section.page || undefined,
    per_page: sectionSize(section.limit),
  }
}
