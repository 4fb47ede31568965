import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { useStoredProducts } from '@/widgets/product/useStoredProducts'
import { TitledSection } from '../TitledSection'
import { ProductRow } from './ProductRow'
import type { RecentProductsProps } from './readRecentProducts'

/** With fewer products the section isn't shown. */
const MIN_PRODUCTS = 3

/** The products that the shopper has looked at. */
export const RecentProducts = observer(function RecentProducts({
  title,
  image,
  isSnapping,
}: RecentProductsProps) {
  const products = useStoredProducts(useModels().recent)
  if (products.length < MIN_PRODUCTS) return null
  return (
    <TitledSection title={title} image={image}>
      <ProductRow layout="recentView" isSnapping={isSnapping} products={products} />
    </TitledSection>
  )
})
