import { observer } from 'mobx-react-lite'
import { productDetailSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { Availability } from './Availability'
import { AddonsSelection } from './choice/AddonsSelection'
import { AttributeSelection } from './choice/AttributeSelection'
import { ChoiceForm } from './choice/ChoiceForm'
import { QuantitySelection } from './choice/QuantitySelection'
import styles from './ProductVariant.module.css'
import { ShortDescription } from './ShortDescription'

interface ProductVariantProps {
  purchase: PurchaseModel
  product: Product
}

/** What the shopper chooses before buying: variation, add-ons, quantity. */
export const ProductVariant = observer(function ProductVariant({ purchase, product }: ProductVariantProps) {
  const { attributes, offer, variation } = purchase
  // Stays while a sold-out variation is chosen: the next one may be in stock.
  const isCounted = offer === 'buy' || product.isVariable
  const sku = variation?.sku ?? product.sku
  return (
    <div className={styles.choices}>
      <ChoiceForm purchase={purchase} />
      <Availability stock={variation ?? product} />
      <ShortDescription product={product} />
      {attributes.map((attribute) => (
        <AttributeSelection key={attribute.name} attribute={attribute} purchase={purchase} />
      ))}
      {offer !== 'website' && <AddonsSelection product={product} purchase={purchase} />}
      {productDetailSettings.showStockQuantity !== false && isCounted && (
        <QuantitySelection purchase={purchase} />
      )}
      <div className={styles.source}>
        {productDetailSettings.showSku && sku && (
          <p>
            {S.sku}: <b>{sku}</b>
          </p>
        )}
        {product.store?.name && (
          <p>
            {S.soldBy} <b>{product.store.name}</b>
          </p>
        )}
      </div>
    </div>
  )
})
