import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Picture } from '@/kit/Picture'
import { categoryImage } from '@/widgets/category/categories'
import { openTarget } from '../openTarget'
import { CategorySign } from './CategorySign'
import styles from './HomeCategoryItem.module.css'
import type { CategoryImage } from './readCategoryImages'

/** A picture of a category, with its name and what it holds. */
export const HomeCategoryItem = observer(function HomeCategoryItem({ item }: { item: CategoryImage }) {
  const navigator = useNavigator()
  const category = useModels().category.categories.get(item.category)
  const name = item.name ?? category?.name ?? ''
  const description = item.description ?? (category?.count ? S.nItems(category.count) : '')
  const { showText, target } = item
  return (
    <button type="button" className={styles.tile} onClick={() => void openTarget(target, navigator)}>
      <Picture
        src={item.image ?? (category && categoryImage(category))}
        alt={showText ? '' : name}
        size={item.image ? undefined : 'small'}
        fallback={<CategorySign item={item} size={36} className={styles.sign} />}
        className={styles.picture}
      />
      {showText && (
        <span className={styles.text}>
          <b>{name}</b>
          <small>{description}</small>
        </span>
      )}
    </button>
  )
})
