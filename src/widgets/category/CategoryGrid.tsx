import type { ReactNode } from 'react'
import { advancedSettings } from '@/common/config'
import type { Category } from '@/entities/Category'
import { openCategory } from '@/routes'
import { Icon } from '@/kit/Icon'
import { Picture } from '@/kit/Picture'
import { categoryImage, type CategoriesProps } from './categories'
import styles from './CategoryGrid.module.css'

interface CategoryGridProps extends CategoriesProps {
  /** Renders the icon of a category, in place of its picture. */
  icon?: ((category: Category) => ReactNode) | undefined
}

/** Small tiles: a picture or an icon, and the name below. */
export function CategoryGrid({ categories, icon }: CategoryGridProps) {
  return (
    <div className={styles.grid} style={{ '--columns': advancedSettings.GridCount }}>
      {categories.map((category) => {
        const image = icon ? undefined : categoryImage(category)
        return (
          <button
            key={category.id}
            type="button"
            className={styles.tile}
            onClick={() => openCategory(category)}
          >
            {image ? (
              <Picture src={image} alt="" ratio={1} size="medium" className={styles.picture} />
            ) : (
              <span className={styles.icon}>{icon?.(category) ?? <Icon name="grid" size={32} />}</span>
            )}
            <span className={styles.name}>{category.name}</span>
          </button>
        )
      })}
    </div>
  )
}
