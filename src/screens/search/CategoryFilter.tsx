import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Chip } from '@/kit/Chip'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { useRetry } from '@/kit/loading/useRetry'
import { subCategories } from '@/widgets/category/categories'
import type { FilterProps } from '@/widgets/filter/FilterProps'
import { FilterSection } from '@/widgets/filter/FilterSection'
import styles from './SearchFilter.module.css'

/** The categories at the top of the tree. */
export const CategoryFilter = observer(function CategoryFilter({ filter, onChange }: FilterProps) {
  const { categoryList = [], loaded } = useModels().category
  useRetry(loaded)
  const categories = subCategories(categoryList)
  if (categories.length === 0) return null
  return (
    <FilterSection title={S.categories}>
      <ScrollRow gap={8} className={styles.chips}>
        {categories.map(({ id, name }) => (
          <Chip
            key={id}
            selected={id === filter.categoryId}
            onClick={() => onChange({ ...filter, categoryId: id === filter.categoryId ? undefined : id })}
          >
            {name}
          </Chip>
        ))}
      </ScrollRow>
    </FilterSection>
  )
})
