import type { ProductItem } from '@/entities/ProductItem'
import { ProductPicture } from '@/widgets/product/ProductPicture'

export function OrderedPicture({ item, className }: { item: ProductItem; className?: string | undefined }) {
  return (
    <ProductPicture
      product={{ name: item.name, imageFeature: item.featuredImage }}
      size="small"
      className={className}
    />
  )
}
