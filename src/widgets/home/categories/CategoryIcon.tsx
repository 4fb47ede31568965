import type { Category } from '@/entities/Category'
import { useNavigator } from '@/routes'
import { Picture } from '@/kit/Picture'
import { VendeloImage } from '@/kit/VendeloImage'
import { categoryImage } from '@/widgets/category/categories'
import { openTarget } from '../openTarget'
import styles from './CategoryIcon.module.css'
import { CategorySign } from './CategorySign'
import type { CategoryIconConfig } from './readCategoryIcons'

interface CategoryIconProps {
  item: CategoryIconConfig
  /** Absent until the shop's categories have come. */
  category: Category | undefined
  noBackground: boolean
}

export function CategoryIcon({ item, category, noBackground }: CategoryIconProps) {
  const { image, colors, backgroundColor, originalColor, target } = item
  const name = category?.name ?? item.name
  const picture = category && categoryImage(category)
  const navigator = useNavigator()
  const [first = 'var(--color-primary-text)'] = colors
  const hasBackground = !noBackground && !originalColor
  const grounds = backgroundColor ? [backgroundColor] : colors
  const ground = grounds.length > 1 ? `linear-gradient(to right, ${grounds.join()})` : (grounds[0] ?? first)
  const style = {
    color: originalColor ? undefined : first,
    '--ground': hasBackground ? ground : undefined,
  }
  return (
    <button type="button" className={styles.icon} onClick={() => void openTarget(target, navigator)}>
      <span className={styles.square} style={style}>
        {image ? (
          <VendeloImage url={image} width="var(--icon)" tinted={!originalColor} />
        ) : picture ? (
          <Picture src={picture} alt="" ratio={1} size="small" />
        ) : (
          <CategorySign item={item} className={styles.sign} />
        )}
      </span>
      <span className={styles.name}>{name}</span>
    </button>
  )
}
