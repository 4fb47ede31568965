import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { showHome } from '@/routes'
import { Button } from '@/kit/Button'
import { OwnPage } from '@/widgets/OwnPage'
import { GuestOrders } from './GuestOrders'
import { OrderList } from './OrderList'

export default observer(function OrderListScreen() {
  const { order } = useModels()
  return (
    <OwnPage title={S.orderHistory} others={<GuestOrders />}>
      {() => (
        <OrderList
          title={S.orderHistory}
          list={order.list}
          action={<Button onClick={showHome}>{S.startShopping}</Button>}
        />
      )}
    </OwnPage>
  )
})
