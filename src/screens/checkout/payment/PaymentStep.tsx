/*
 * Lets the shopper choose how to pay, or shows the paid order when the money is already there. The
 * outer component decides between the two, the next one waits for the offers, and the last draws
 * them. A pick goes to `quote.payment`, which stores it in the cart and derives `chosen` from
 * there.
 */
import { observer } from 'mobx-react-lite'
import { paymentIconTable } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { RadioList } from '@/kit/form/RadioList'
import { LoadedView } from '@/kit/loading/LoadedView'
import { useCheckout } from '../CheckoutContext'
import { ChoiceSkeletons } from '../ChoiceSkeletons'
import { OrderBill } from '../summary/OrderBill'
import { PaidOrder } from './PaidOrder'
import styles from './PaymentStep.module.css'

export const PaymentStep = observer(function PaymentStep() {
  // Takes the place of the whole step, so no other method can be picked for an order that is
  // already paid.
  if (useCheckout().isPaid) return <PaidOrder />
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
  const { quote, retry } = useCheckout()
  // The list is a component of its own, so a pick, which changes `chosen`, renders the list again
  // and not this frame.
  return (
    <LoadedView of={quote.payment.offers.loaded} retry={retry} placeholder={<ChoiceSkeletons />}>
      {() => <OfferedMethods />}
    </LoadedView>
  )
})

const OfferedMethods = observer(function OfferedMethods() {
  const { quote, steps, goTo } = useCheckout()
  // `pick` can be taken off its object because `PaymentChoice` binds its methods with `autoBind`.
  const { methods = [], chosen, pick } = quote.payment
  // Also true when the shop sent methods but all are disabled, as `methods` keeps the enabled ones
  // only.
  if (methods.length === 0)
    return (
      <Empty
        icon="credit_card"
        title={S.unavailable}
        // Some shops take cash only for what they bring themselves.
        action={
          steps.includes('shipping') && (
            <Button look="soft" onClick={() => goTo('shipping')}>
              {S.goBackToShipping}
            </Button>
          )
        }
      />
    )
  // Only the chosen method shows its description. One without an entry in `paymentIconTable`
  // simply has no icon.
  return (
    <RadioList
      label={S.paymentMethods}
      options={methods.map(({ id, title, description }) => ({
        value: id,
        label: title,
        note: id === chosen?.id ? description : undefined,
        end: paymentIconTable[id] && <img src={paymentIconTable[id]} alt="" className={styles.icon} />,
      }))}
      value={chosen?.id}
      onChange={pick}
    />
  )
})
