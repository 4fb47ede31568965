import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { classes } from '@/kit/classes'
import { useCheckout } from './CheckoutContext'
import { stepNames } from './checkoutSteps'
import styles from './StepHeader.module.css'

/** Where the shopper is, and the way to every step that is open. */
export const StepHeader = observer(function StepHeader() {
  const checkout = useCheckout()
  const { steps, step: current, isPaid } = checkout
  if (steps.length === 1 || isPaid) return null
  return (
    <nav aria-label={S.checkout} className={styles.steps}>
      {steps.map((step, index) => (
        <button
          key={step}
          type="button"
          className={classes(styles.step, index <= steps.indexOf(current) && styles.reached)}
          disabled={!checkout.canSee(step)}
          aria-current={step === current ? 'step' : undefined}
          onClick={() => checkout.goTo(step)}
        >
          {stepNames[step]()}
        </button>
      ))}
    </nav>
  )
})
