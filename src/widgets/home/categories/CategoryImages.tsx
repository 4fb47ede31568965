import { ScrollRow } from '@/kit/list/ScrollRow'
import styles from './CategoryImages.module.css'
import { HomeCategoryItem } from './HomeCategoryItem'
import type { CategoryImagesProps } from './readCategoryImages'

/** Pictures that lead to categories. */
export function CategoryImages({ items, isWrapped }: CategoryImagesProps) {
  const tiles = items.map((item, i) => (
    // oxlint-disable-next-line react/no-array-index-key -- a category may come twice
    <HomeCategoryItem key={i} item={item} />
  ))
  return isWrapped ? (
    <div className={styles.wrapped}>{tiles}</div>
  ) : (
    <ScrollRow className={styles.row}>{tiles}</ScrollRow>
  )
}
