import { openCategory } from '@/routes'
import { LongList } from '@/kit/list/LongList'
import type { CategoriesProps } from './categories'
import { CategoryPicture } from './CategoryPicture'
import styles from './ColumnCategories.module.css'

/** An upright picture for each category, whatever its level. */
export function ColumnCategories({ categories }: CategoriesProps) {
  return (
    <div className={styles.tiles}>
      <LongList items={categories} layout="grid" itemWidth={165}>
        {(category) => (
          <button type="button" className={styles.tile} onClick={() => openCategory(category)}>
            <CategoryPicture category={category} ratio={1 / 0.75} />
          </button>
        )}
      </LongList>
    </div>
  )
}
