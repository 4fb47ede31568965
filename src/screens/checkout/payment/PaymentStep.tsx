import { observer } from 'mobx-react-lite'
import { paymentIconTable } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { checkoutTexts } from '@/generated/checkoutTexts'
import { S } from '@/generated/S'
import { useModels } from '@/models/useModels'
import { Failure } from '@/widgets/common/Failure'
import { RadioList } from '@/widgets/common/RadioList'
import { Skeleton } from '@/widgets/common/Skeleton'
import { isPayable } from '@/widgets/payment/gateways'
import { useCheckout } from '../CheckoutContext'
import { OrderSummary } from '../summary/OrderSummary'
import styles from './PaymentStep.module.css'

export const PaymentStep = observer(function PaymentStep() {
  const { placement } = useCheckout()
  // What was paid for is settled, whatever the cart holds by now.
  if (placement.isPaid) return null
  return (
    <>
      <section className={styles.methods}>
        <h2 className={styles.title}>{S.chooseYourPaymentMethod}</h2>
        <PaymentMethods />
      </section>
      {!isBigScreen() && <OrderSummary />}
    </>
  )
})

/** The shop's ways to pay. One that the app can't take says so, and waits for the day that it can. */
const PaymentMethods = observer(function PaymentMethods() {
  const { cart } = useModels()
  const { payment, paymentMethods, loadPayment } = useCheckout()
  if (payment.error !== undefined) return <Failure error={payment.error} onRetry={() => void loadPayment()} />
  if (!payment.paymentMethods) return <Skeleton height={168} radius={0} className={styles.waiting} />
  return (
    <RadioList
      label={S.paymentMethods}
      options={paymentMethods.map((method) => {
        const { id, title, description } = method
        const icon = paymentIconTable[id]
        const isOffered = isPayable(method)
        return {
          value: id,
          label: title,
          note: isOffered ? id === cart.paymentMethod?.id && description : checkoutTexts.notInApp,
          disabled: !isOffered,
          end: icon && <img src={icon} alt="" className={styles.icon} />,
        }
      })}
      value={cart.paymentMethod?.id}
      onChange={(id) => {
        const method = paymentMethods.find((method) => method.id === id)
        if (method) cart.setPaymentMethod(method)
      }}
    />
  )
})
