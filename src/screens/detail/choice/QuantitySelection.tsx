import { observer } from 'mobx-react-lite'
import type { PurchaseModel } from '@/frameworks/woocommerce/purchase/PurchaseModel'
import { S } from '@/generated/S'
import { QuantityStepper } from '@/widgets/common/QuantityStepper'
import styles from './QuantitySelection.module.css'

/** How many pieces, as far as the cart takes them. */
export const QuantitySelection = observer(function QuantitySelection({
  purchase,
}: {
  purchase: PurchaseModel
}) {
  const { quantity, leastQuantity, mostQuantity, limitReached, offer } = purchase
  const isOffered = offer === 'buy'
  return (
    <div className={styles.row}>
      <div>
        <p className={styles.title}>{S.selectTheQuantity}</p>
        {isOffered && limitReached && <p className={styles.limit}>{limitReached}</p>}
      </div>
      <QuantityStepper
        label={S.selectTheQuantity}
        value={quantity}
        min={leastQuantity}
        max={mostQuantity}
        disabled={!isOffered}
        onChange={purchase.changeQuantity}
      />
    </div>
  )
})
