import { observer } from 'mobx-react-lite'
import { paymentIconTable } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { checkoutTexts } from '@/generated/checkoutTexts'
import { S } from '@/generated/S'
import { useModels } from '@/models/useModels'
import { Empty } from '@/widgets/common/Empty'
import { Failure } from '@/widgets/common/Failure'
import { RadioList } from '@/widgets/common/RadioList'
import { isPayable } from '@/widgets/payment/gateways'
import { useCheckout } from '../CheckoutContext'
import { ChoiceSkeletons } from '../ChoiceSkeletons'
import { OrderBill } from '../summary/OrderBill'
import styles from './PaymentStep.module.css'

export const PaymentStep = observer(function PaymentStep() {
  const { placement, error } = useCheckout()
  // What was paid for is settled, whatever the cart holds by now.
  if (placement.isPaid) return <Empty icon="credit_card" title={checkoutTexts.paid} text={error} />
  return (
    <>
      <section className={styles.methods}>
        <h2 className={styles.title}>{S.chooseYourPaymentMethod}</h2>
        <PaymentMethods />
      </section>
      {!isBigScreen() && (
        <section className={styles.bill}>
          <OrderBill />
        </section>
      )}
    </>
  )
})

/** The shop's ways to pay; in the last line those that the app can't take. */
const PaymentMethods = observer(function PaymentMethods() {
  const { cart } = useModels()
  const { payment, paymentMethods, loadPayment } = useCheckout()
  if (payment.message) return <Failure error={payment.message} onRetry={() => void loadPayment()} />
  if (!payment.paymentMethods) return <ChoiceSkeletons />
  const offered = paymentMethods.filter(isPayable)
  const others = paymentMethods.filter((method) => !isPayable(method))
  return (
    <>
      <RadioList
        label={S.paymentMethods}
        options={offered.map(({ id, title, description }) => ({
          value: id,
          label: title,
          note: id === cart.paymentMethod?.id ? description : undefined,
          end: paymentIconTable[id] && <img src={paymentIconTable[id]} alt="" className={styles.icon} />,
        }))}
        value={cart.paymentMethod?.id}
        onChange={(id) => {
          const method = offered.find((method) => method.id === id)
          if (method) cart.setPaymentMethod(method)
        }}
      />
      {others.length > 0 && (
        <p className={styles.others}>
          <b>{others.map(({ title }) => title).join(', ')}</b>
          {checkoutTexts.notInApp}
        </p>
      )}
    </>
  )
})
