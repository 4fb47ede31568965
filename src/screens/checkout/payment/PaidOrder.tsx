import { observer } from 'mobx-react-lite'
import { chatAdminEmail } from '@/common/config'
import { errorText } from '@/common/http/ShopError'
import { openLink } from '@/common/tools/openLink'
import { checkoutTexts } from '@/messages/checkoutTexts'
import { askShopper } from '@/kit/askShopper'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { useCheckout } from '../CheckoutContext'
import styles from './PaidOrder.module.css'

/** The money has come, and the shop hasn't taken the order. What was paid for is settled, whatever the cart holds. */
export const PaidOrder = observer(function PaidOrder() {
  const { placement, error, leaveToShop } = useCheckout()
  const { payment } = placement
  if (!payment) return null
  const reference = checkoutTexts.reference(payment.reference)
  const write = () =>
    void openLink(
      `mailto:${chatAdminEmail}?subject=${encodeURIComponent(`${reference}: ${errorText(error)}`)}`,
    )
  const leave = async () => {
    const text = checkoutTexts.keepReference(payment.reference)
    if (await askShopper({ title: checkoutTexts.leaveToShop, text })) await leaveToShop()
  }
  return (
    <Empty
      icon="credit_card"
      title={checkoutTexts.notOrdered}
      text={
        <>
          {payment.isRefused ? `${errorText(error)} ${checkoutTexts.refused}` : checkoutTexts.paid}
          <span className={styles.reference}>{reference}</span>
        </>
      }
      action={
        payment.isRefused && (
          <div className={styles.actions}>
            {chatAdminEmail && (
              <Button icon="mail" look="soft" onClick={write}>
                {checkoutTexts.writeToShop}
              </Button>
            )}
            <Button look="plain" onClick={() => void leave()}>
              {checkoutTexts.leaveToShop}
            </Button>
          </div>
        )
      }
    />
  )
})
