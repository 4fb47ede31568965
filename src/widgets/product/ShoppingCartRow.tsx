import { observer } from 'mobx-react-lite'
import { cartLimits, productDetailSettings } from '@/common/config'
import { getCurrencyFormatted } from '@/common/tools/money'
import { S } from '@/generated/S'
import { unitPrice } from '@/models/cart/totals'
import type { CartLine } from '@/models/entities/CartLine'
import { useModels } from '@/models/useModels'
import { IconButton } from '@/widgets/common/IconButton'
import { Price } from '@/widgets/common/Price'
import { QuantityStepper } from '@/widgets/common/QuantityStepper'
import { ChosenOptions } from './ChosenOptions'
import { ProductPicture } from './ProductPicture'
import styles from './ShoppingCartRow.module.css'

interface ShoppingCartRowProps {
  line: CartLine
  /** Without it the quantity is only to be read. */
  onChangeQuantity?: (quantity: number) => void
  /** Without it the line stays. */
  onRemove?: () => void
}

/** One line of the cart, or of the order that it becomes, with the price of one piece. */
export const ShoppingCartRow = observer(function ShoppingCartRow({
  line,
  onChangeQuantity,
  onRemove,
}: ShoppingCartRowProps) {
  const { app } = useModels()
  const { product, variation, addons, quantity } = line
  const imageFeature = variation?.imageFeature ?? product.imageFeature
  return (
    <article className={styles.row}>
      <ProductPicture product={{ ...product, imageFeature }} ratio={1.2} className={styles.picture} />
      <div className={styles.texts}>
        <h3 className={styles.name}>{product.name}</h3>
        <ChosenOptions line={line} />
        {addons.length > 0 && <p className={styles.addons}>{addons.map(({ label }) => label).join(', ')}</p>}
        <div className={styles.end}>
          <Price
            price={getCurrencyFormatted(unitPrice(line), app.currencyRate, { currency: app.currencyCode })}
          />
          {!onChangeQuantity && <span className={styles.count}>× {quantity}</span>}
          {onChangeQuantity && productDetailSettings.showStockQuantity !== false && (
            <QuantityStepper
              size="s"
              label={product.name}
              value={quantity}
              max={quantityLimit(line)}
              onChange={onChangeQuantity}
            />
          )}
        </div>
      </div>
      {onRemove && (
        <IconButton
          icon="trash_2"
          size={18}
          label={`${S.remove}: ${product.name}`}
          className={styles.remove}
          onClick={onRemove}
        />
      )}
    </article>
  )
})

/** How many of it the shop has, or lets one shopper have. */
function quantityLimit({ product, variation }: CartLine): number {
  return Math.min((variation ?? product).stockQuantity ?? Infinity, cartLimits.maxAllowQuantity)
}
