import { observer } from 'mobx-react-lite'
import { paymentIconTable } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/generated/S'
import { useModels } from '@/models/useModels'
import { Empty } from '@/widgets/common/Empty'
import { Failure } from '@/widgets/common/Failure'
import { RadioList } from '@/widgets/common/RadioList'
import { useCheckout } from '../CheckoutContext'
import { ChoiceSkeletons } from '../ChoiceSkeletons'
import { OrderBill } from '../summary/OrderBill'
import { PaidOrder } from './PaidOrder'
import styles from './PaymentStep.module.css'

export const PaymentStep = observer(function PaymentStep() {
  if (useCheckout().placement.isPaid) return <PaidOrder />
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

const PaymentMethods = observer(function PaymentMethods() {
  const { cart } = useModels()
  const { payment, paymentMethods, offersNoPayment, retry } = useCheckout()
  if (payment.message) return <Failure error={payment.message} onRetry={retry} />
  if (!payment.paymentMethods) return <ChoiceSkeletons />
  if (offersNoPayment) return <Empty icon="credit_card" title={S.noResultFound} />
  return (
    <RadioList
      label={S.paymentMethods}
      options={paymentMethods.map(({ id, title, description }) => ({
        value: id,
        label: title,
        note: id === cart.paymentMethod?.id ? description : undefined,
        end: paymentIconTable[id] && <img src={paymentIconTable[id]} alt="" className={styles.icon} />,
      }))}
      value={cart.paymentMethod?.id}
      onChange={(id) => {
        const method = paymentMethods.find((method) => method.id === id)
        if (method) cart.setPaymentMethod(method)
      }}
    />
  )
})
