import { observer } from 'mobx-react-lite'
import { advancedSettings, productDetailSettings } from '@/common/config'
import { S } from '@/messages/S'
import { Tag } from '@/kit/Tag'

interface AvailabilityProps {
  /** The product, or its chosen variation. */
  stock: { inStock: boolean; backOrdered: boolean; stockQuantity?: number | undefined }
}

/** In stock, sold out, or on backorder. Only the last shows in every shop; the others follow `showStockStatus`. */
export const Availability = observer(function Availability({ stock }: AvailabilityProps) {
  const { inStock, backOrdered, stockQuantity } = stock
  if (!backOrdered && !advancedSettings.showStockStatus) return null
  const isCounted = productDetailSettings.showStockQuantity && stockQuantity !== undefined
  return (
    <p>
      {backOrdered ? (
        <Tag>{S.backOrder}</Tag>
      ) : inStock ? (
        <Tag tone="success">{isCounted ? `${S.inStock} (${stockQuantity})` : S.inStock}</Tag>
      ) : (
        <Tag tone="error">{S.outOfStock}</Tag>
      )}
    </p>
  )
})
