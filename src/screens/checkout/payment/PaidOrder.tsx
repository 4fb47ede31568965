/*
 * Shows the reference of a payment whose order hasn't been placed, with one button to get the
 * money back. A click asks the shopper to confirm first, and only a yes sends the checkout's
 * `giveUp` through `useRequest`, whose busy state the button shows.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { askShopper } from '@/kit/overlays/askShopper'
import { useRequest } from '@/kit/useRequest'
import { useCheckout } from '../CheckoutContext'
import styles from './PaidOrder.module.css'

/** The money has come and the shop doesn't have the order yet. That is settled first, whatever the cart holds. */
export const PaidOrder = observer(function PaidOrder() {
  const { news } = useModels().payment
  const { giveUp } = useCheckout()
  const { isBusy, send } = useRequest(giveUp)
  // Narrows `news` as well, so that `news.reference` can be read below. It has to come after the
  // hooks, which React needs in the same order on each render.
  if (news?.state !== 'paid') return null
  const ask = async () => {
    if (await askShopper({ title: S.getMoneyBack, text: S.areYouSure })) await send()
  }
  return (
    <Empty
      icon="credit_card"
      title={S.paidNotOrdered}
      text={
        <>
          {S.paidWithoutOrder}
          <span className={styles.reference}>{S.paymentReference(news.reference)}</span>
        </>
      }
      action={
        <Button look="plain" busy={isBusy} onClick={() => void ask()}>
          {S.getMoneyBack}
        </Button>
      }
    />
  )
})
