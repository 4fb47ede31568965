import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { CategoryModel } from '@/models/CategoryModel'
import { useModels } from '@/models/useModels'
import { Chip } from '@/kit/Chip'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { subCategories } from '@/widgets/category/categories'
import styles from './CategoryStrip.module.css'

interface CategoryStripProps {
  categoryId: string | undefined
  onChoose: (categoryId: string | undefined) => void
}

/** The next categories from here, in a row: those below the shown one, or beside it. */
export const CategoryStrip = observer(function CategoryStrip({ categoryId, onChoose }: CategoryStripProps) {
  const { category } = useModels()
  const { group, members } = nextCategories(category, categoryId)
  return (
    <ScrollRow gap={8} className={styles.strip}>
      <Chip selected={categoryId === group} onClick={() => onChoose(group)}>
        {S.all}
      </Chip>
      {members.map(({ id, name }) => (
        <Chip key={id} selected={id === categoryId} onClick={() => onChoose(id)}>
          {name}
        </Chip>
      ))}
    </ScrollRow>
  )
})

/** Whether there is anything to choose; the row keeps its place until the categories are there. */
export function hasStrip(category: CategoryModel, categoryId: string | undefined): boolean {
  const { value, error } = category.loaded
  const isAwaited = value === undefined && error === undefined
  return isAwaited || nextCategories(category, categoryId).members.length > 1
}

function nextCategories({ categoryList = [], categories }: CategoryModel, categoryId: string | undefined) {
  const own = categoryId ? subCategories(categoryList, { id: categoryId }) : []
  if (own.length > 0) return { group: categoryId, members: own }
  const parent = (categoryId && categories.get(categoryId)?.parent) || '0'
  return { group: parent === '0' ? undefined : parent, members: subCategories(categoryList, { id: parent }) }
}
