import { observer } from 'mobx-react-lite'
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
  const { isPlacing, step, nextStep, wayOn, showsTotal } = useCheckout()
  const patience = isPlacing ? `${S.orderStatusProcessing}…` : undefined
  useTold(patience, SLOW)
  return (
    <div className={styles.footer}>
      {patience && <p className={styles.patience}>{patience}</p>}
      <Obstacle />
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

/** The first thing that stands in the way. What a step or the news of a payment says itself isn't said twice. */
const Obstacle = observer(function Obstacle() {
  const { error, retry, isPaid, isStepRefused, showsTotal, quote } = useCheckout()
  const { news } = useModels().payment
  if (isPaid) return null
  if (news) return <PaymentNews />
  if (isStepRefused) return null
  if (error !== undefined) return <Trouble error={error} />
  if (showsTotal && quote.totalError !== undefined)
    return <Trouble error={quote.totalError} onRetry={retry} />
  return null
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
