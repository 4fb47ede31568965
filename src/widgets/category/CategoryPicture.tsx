import type { ReactNode } from 'react'
import type { Category } from '@/entities/Category'
import { classes } from '@/kit/classes'
import { Picture } from '@/kit/Picture'
import { categoryImage } from './categories'
import styles from './CategoryPicture.module.css'

interface CategoryPictureProps {
  category: Category
  /** Height divided by width. */
  ratio: number
  className?: string | undefined
  /** Follows the name. */
  children?: ReactNode
}

/** The picture of a category with its name on it. */
export function CategoryPicture({ category, ratio, className, children }: CategoryPictureProps) {
  const image = categoryImage(category)
  return (
    <span className={classes(styles.picture, !image && styles.plain, className)}>
      {image ? (
        <Picture src={image} alt="" ratio={ratio} size="medium" />
      ) : (
        <span style={{ aspectRatio: 1 / ratio }} />
      )}
      <span className={styles.name}>
        {category.name}
        {children}
      </span>
    </span>
  )
}
