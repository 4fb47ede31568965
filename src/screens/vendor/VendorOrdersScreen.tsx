import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { OrderList } from '@/screens/orders/OrderList'
import { OwnerPage } from './OwnerPage'

/** What others have ordered from the owner's store. */
export default observer(function VendorOrdersScreen() {
  const { storeOrder } = useModels()
  return (
    <OwnerPage title={S.shopOrders}>
      {() => <OrderList title={S.shopOrders} list={storeOrder.list} ofStore />}
    </OwnerPage>
  )
})
