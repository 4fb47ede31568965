import { observer } from 'mobx-react-lite'
import { Config } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import { CategoryTree } from '@/widgets/category/CategoryTree'
import { AttributeFilter } from '@/widgets/filter/AttributeFilter'
import type { FilterProps } from '@/widgets/filter/FilterProps'
import { FilterSection } from '@/widgets/filter/FilterSection'
import { PriceFilter } from '@/widgets/filter/PriceFilter'
import { TagFilter } from '@/widgets/filter/TagFilter'
import styles from './FilterMenu.module.css'
import { LayoutChoice } from './LayoutChoice'

interface FilterMenuProps extends FilterProps {
  /** A category is what most shoppers look for: it needs no further tap. */
  onChooseCategory: FilterProps['onChange']
}

/** All that a list can be filtered by, and how it is laid out. */
export const FilterMenu = observer(function FilterMenu({ onChooseCategory, ...props }: FilterMenuProps) {
  const { filter } = props
  const chosen = useModels().category.categories.get(filter.categoryId ?? '')
  return (
    <div className={styles.menu}>
      <FilterSection title={S.layout}>
        <LayoutChoice />
      </FilterSection>
      <FilterSection title={S.byCategory}>
        <div className={styles.categories}>
          <ExpansionInfo title={chosen?.name ?? S.all}>
            <CategoryTree
              chosen={filter.categoryId}
              onChoose={({ id }) =>
                onChooseCategory({ ...filter, categoryId: id === filter.categoryId ? undefined : id })
              }
            />
          </ExpansionInfo>
        </div>
      </FilterSection>
      {!Config.isListingType && (
        <>
          <PriceFilter {...props} />
          <AttributeFilter {...props} />
        </>
      )}
      <TagFilter {...props} />
    </div>
  )
})
