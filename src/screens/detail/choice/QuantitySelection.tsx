import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { QuantityStepper } from '@/kit/form/QuantityStepper'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import styles from './QuantitySelection.module.css'

/** The quantity, within what the cart accepts. */
export const QuantitySelection = observer(function QuantitySelection({
  purchase,
}: {
  purchase: PurchaseModel
}) {
  const { quantity, leastQuantity, mostQuantity, limitReached, offer, product } = purchase
  const isOffered = offer === 'buy'
  return (
    <div className={styles.row}>
      <div>
        <p className={styles.title}>{S.selectTheQuantity}</p>
        {isOffered && limitReached && <p className={styles.limit}>{limitReached}</p>}
      </div>
      <QuantityStepper
        label={product?.name ?? ''}
        value={quantity}
        min={leastQuantity}
        max={mostQuantity}
        disabled={!isOffered}
        onChange={purchase.changeQuantity}
      />
    </div>
  )
})
