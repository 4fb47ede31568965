import { observer } from 'mobx-react-lite'
import { chatAdminEmail } from '@/common/config'
import { errorText } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import { askShopper } from '@/kit/askShopper'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { launch } from '@/kit/launch'
import { useCheckout } from '../CheckoutContext'
import styles from './PaidOrder.module.css'

/**
 * The money has come without an order: the shop hasn't taken it, or the shopper had ordered in another way by then. That
 * is settled first, whatever the cart holds.
 */
export const PaidOrder = observer(function PaidOrder() {
  const { placement, error, leaveToShop } = useCheckout()
  const { payment } = placement
  if (!payment) return null
  const reference = S.paymentReference(payment.reference)
  const write = () =>
    void launch(`mailto:${chatAdminEmail}?subject=${encodeURIComponent(`${reference}: ${errorText(error)}`)}`)
  const leave = async () => {
    const text = S.keepPaymentReference(payment.reference)
    if (await askShopper({ title: S.haveWrittenToShop, text })) await leaveToShop()
  }
  return (
    <Empty
      icon="credit_card"
      title={payment.isReplaced ? S.earlierPaymentCame : S.paidNotOrdered}
      text={
        <>
          {payment.isReplaced
            ? S.earlierPaymentCameText
            : payment.isRefused
              ? `${errorText(error)} ${S.paidOrderRefused}`
              : S.paidWithoutOrder}
          <span className={styles.reference}>{reference}</span>
        </>
      }
      action={
        payment.isRefused && (
          <div className={styles.actions}>
            {chatAdminEmail && (
              <Button icon="mail" look="soft" onClick={write}>
                {S.writeToShop}
              </Button>
            )}
            <Button look="plain" onClick={() => void leave()}>
              {S.haveWrittenToShop}
            </Button>
          </div>
        )
      }
    />
  )
})
