import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { Button } from '@/kit/Button'
import { showFlash } from '@/kit/notices/showFlash'
import { askShopper } from '@/kit/overlays/askShopper'
import { useRequest } from '@/kit/useRequest'
import styles from './OrderActions.module.css'
import type { OrderDetailModel } from './OrderDetailModel'
import { lookOf } from './orderStatus'

/** Cancels an order or asks for the money back. The shop decides whether it's too late for that, and says so. */
export const OrderActions = observer(function OrderActions({
  detail,
  order,
}: {
  detail: OrderDetailModel
  order: Order
}) {
  const onDone = (changed: Order | undefined) => {
    if (changed?.status) showFlash(lookOf(changed.status).name(), { title: `${S.orderNo} ${changed.number}` })
  }
  const cancel = useRequest(detail.cancel, { onDone })
  const refund = useRequest(detail.refund, {
    onDone: (changed) => {
      // Many shops only take a note of the wish, and the order stays as it is.
      if (changed?.status === 'refunded') onDone(changed)
      else if (changed) showFlash(S.refundRequest, { title: `${S.orderNo} ${changed.number}` })
    },
  })
  /** Neither can be undone. */
  const ask = async (wish: string, { send }: typeof cancel) => {
    if (await askShopper({ title: `${wish}: #${order.number}`, text: S.areYouSure, danger: true }))
      await send()
  }
  return (
    <div className={styles.actions}>
      <Button
        look="outline"
        danger
        wide
        busy={cancel.isBusy}
        disabled={order.isCancelled || refund.isBusy}
        onClick={() => void ask(S.cancelOrder, cancel)}
      >
        {S.cancelOrder}
      </Button>
      {order.isPaid && (
        <Button
          look="outline"
          wide
          busy={refund.isBusy}
          disabled={order.status === 'refunded' || cancel.isBusy}
          onClick={() => void ask(S.refundRequest, refund)}
        >
          {S.refundRequest}
        </Button>
      )}
    </div>
  )
})
