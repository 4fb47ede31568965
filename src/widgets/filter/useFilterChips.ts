import { useEffect } from 'react'
import { chipsOf, type FilterChip, type ProductFilter } from '@/models/ProductFilter'
import { useModels } from '@/models/useModels'

/** The chips of a filter, but for those that the title tells. An address names terms by their ids alone: this loads their names. */
export function useFilterChips(filter: ProductFilter, told?: ProductFilter): FilterChip[] {
  const models = useModels()
  const { filterAttribute } = models
  const id = filter.attribute?.id
  useEffect(() => {
    if (id) void filterAttribute.getAttr({ id })
  }, [id, filterAttribute])
  return chipsOf(filter, models, told)
}
