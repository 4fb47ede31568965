import { observer } from 'mobx-react-lite'
import { isRefusal } from '@/common/http/ShopError'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { Skeleton } from '@/kit/Skeleton'
import { SLOW, useTold } from '@/kit/useTold'
import { addressFormId } from './address/AddressStep'
import { useCheckout } from './CheckoutContext'
import styles from './CheckoutFooter.module.css'
import { continueTo } from './checkoutSteps'
import { PaymentNews } from './payment/PaymentNews'
import { Trouble } from './Trouble'

/** What leads on from each step, and what stands in the way. */
export const CheckoutFooter = observer(function CheckoutFooter({ onNext }: { onNext: () => void }) {
  const { isPlacing, step, nextStep, wayOn, error, retry, isPaid, quote } = useCheckout()
  const { totalError, isTotalKnown, shipping } = quote
  const { news } = useModels().payment
  const patience = isPlacing ? `${S.orderStatusProcessing}…` : undefined
  useTold(patience, SLOW)
  // Without an address nobody knows it yet.
  const showsTotal = !isPaid && (step !== 'address' || isTotalKnown)
  return (
    <div className={styles.footer}>
      {patience && <p className={styles.patience}>{patience}</p>}
      {news && !isPaid ? (
        // It also says why the shop hasn't taken the order.
        <PaymentNews isCard />
      ) : step === 'shipping' && isRefusal(shipping.offers.loaded.error) ? (
        // The step itself says why, and how to put it right.
        false
      ) : error !== undefined && !isPaid ? (
        <Trouble error={error} />
      ) : (
        showsTotal && totalError !== undefined && <Trouble error={totalError} onRetry={retry} />
      )}
      {showsTotal && !isBigScreen() && <Total />}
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

const Total = observer(function Total() {
  const { app } = useModels()
  const { charge, quote } = useCheckout()
  const { isTotalKnown, unknownAmount } = quote
  return (
    <div className={styles.total}>
      <span>
        {S.total}
        {isTotalKnown && <small>{app.ownChargeText(charge)}</small>}
      </span>
      <output aria-label={S.total}>
        {isTotalKnown ? app.chargeText(charge) : (unknownAmount ?? <Skeleton width={96} height={20} />)}
      </output>
    </div>
  )
})
