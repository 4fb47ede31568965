import type { kSize } from '@/common/tools/imageAddress'
import type { Product } from '@/entities/Product'
import { classes } from '@/kit/classes'
import { Picture } from '@/kit/Picture'
import styles from './ProductPicture.module.css'

interface ProductPictureProps {
  product: Pick<Product, 'name' | 'imageFeature'>
  /** Height divided by width. */
  ratio?: number
  size?: kSize
  /** Loads the picture at once, not only when it comes near. */
  eager?: boolean | undefined
  /** Takes the height that the picture wants, as soon as it is there. */
  natural?: boolean
  className?: string | undefined
}

/** The picture of a product. Without one, its name on the shop's main colour. */
export function ProductPicture({
  product,
  ratio = 1,
  size = 'medium',
  eager,
  natural,
  className,
}: ProductPictureProps) {
  const { name, imageFeature } = product
  if (imageFeature && !imageFeature.includes('placeholder'))
    return (
      <Picture
        src={imageFeature}
        alt=""
        ratio={ratio}
        size={size}
        eager={eager}
        natural={natural}
        className={className}
      />
    )
  return (
    <span className={classes(styles.none, className)} style={{ aspectRatio: 1 / ratio }} aria-hidden="true">
      <span dir="auto">{name}</span>
    </span>
  )
}
