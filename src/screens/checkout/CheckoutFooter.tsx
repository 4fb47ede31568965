import { observer } from 'mobx-react-lite'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/generated/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/widgets/common/Button'
import { Skeleton } from '@/widgets/common/Skeleton'
import { addressFormId } from './address/AddressStep'
import { useCheckout } from './CheckoutContext'
import styles from './CheckoutFooter.module.css'
import { continueTo } from './checkoutSteps'

/** What leads on from each step, and what stood in the way of the order. */
export const CheckoutFooter = observer(function CheckoutFooter({ onNext }: { onNext: () => void }) {
  const { app, cart } = useModels()
  const checkout = useCheckout()
  const { step, nextStep, wayOn, error, isTotalKnown, placement } = checkout
  return (
    <div className={styles.footer}>
      {error && (
        <p className={styles.error} role="alert">
          {error}
        </p>
      )}
      {(step === 'review' || step === 'payment') && !isBigScreen() && !placement.isPaid && (
        <div className={styles.total}>
          {S.total}
          <output aria-label={S.total}>
            {isTotalKnown ? app.priceText(cart.getTotal()) : <Skeleton width={96} height="1em" />}
          </output>
        </div>
      )}
      <Button
        size="l"
        wide
        busy={wayOn === 'waiting'}
        disabled={wayOn === 'blocked'}
        {...(step === 'address' ? { type: 'submit' as const, form: addressFormId } : { onClick: onNext })}
      >
        {nextStep ? continueTo[nextStep]() : S.placeMyOrder}
      </Button>
    </div>
  )
})
