import type { ProductFilter } from '@/models/ProductFilter'

/** A part of a filter: what it changes goes into a new filter with all the rest. */
export interface FilterProps {
  filter: ProductFilter
  onChange: (filter: ProductFilter) => void
}
