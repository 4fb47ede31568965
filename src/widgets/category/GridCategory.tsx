import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { useModels } from '@/models/useModels'
import { openCategory } from '@/routes'
import { Button } from '@/kit/Button'
import { ConfiguredIcon } from '@/kit/ConfiguredIcon'
import { Empty } from '@/kit/Empty'
import { subCategories, type CategoriesProps } from './categories'
import { CategoryGrid } from './CategoryGrid'
import styles from './GridCategory.module.css'

/** A grid of one level. The icons that the layout document names take turns; without any, each shows its picture. */
export const GridCategory = observer(function GridCategory({ categories, parent }: CategoriesProps) {
  const icons = useModels().app.layout.categoriesIcons
  const below = subCategories(categories, parent)
  const all = parent && (
    <Button look="soft" endIcon="chevron_right" onClick={() => openCategory(parent)}>
      {S.seeAll}
    </Button>
  )
  if (below.length === 0) return <Empty icon="grid" title={parent?.name ?? S.dataEmpty} action={all} />
  const iconOf = (category: Category) => icons[categories.indexOf(category) % icons.length] ?? ''
  return (
    <div className={styles.page}>
      <CategoryGrid
        categories={below}
        icon={
          icons.length > 0 ? (category) => <ConfiguredIcon icon={iconOf(category)} size={32} /> : undefined
        }
      />
      {all && <div className={styles.all}>{all}</div>}
    </div>
  )
})
