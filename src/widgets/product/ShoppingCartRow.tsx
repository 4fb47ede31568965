import { observer } from 'mobx-react-lite'
import { getCurrencyFormatted } from '@/common/tools/money'
import { S } from '@/generated/S'
import { unitPrice } from '@/models/cart/totals'
import type { CartLine } from '@/models/entities/CartLine'
import { useModels } from '@/models/useModels'
import { IconButton } from '@/widgets/common/IconButton'
import { Picture } from '@/widgets/common/Picture'
import { QuantityStepper } from '@/widgets/common/QuantityStepper'

interface ShoppingCartRowProps {
  line: CartLine
  /** Without it the quantity is only read. */
  onChangeQuantity?: (quantity: number) => void
  /** Without it the line stays. */
  onRemove?: () => void
}

/** One line of the cart, or of the order that it becomes. */
export const ShoppingCartRow = observer(function ShoppingCartRow({
  line,
  onChangeQuantity,
  onRemove,
}: ShoppingCartRowProps) {
  const { app } = useModels()
  const { product, variation, quantity } = line
  return (
    <div>
      <Picture src={variation?.imageFeature ?? product.imageFeature} alt="" width={88} ratio={1} />
      {product.name}
      {getCurrencyFormatted(unitPrice(line), app.currencyRate, { currency: app.currencyCode })}
      {onChangeQuantity && (
        <QuantityStepper label={product.name} value={quantity} onChange={onChangeQuantity} />
      )}
      {onRemove && <IconButton icon="trash_2" label={S.remove} onClick={onRemove} />}
    </div>
  )
})
