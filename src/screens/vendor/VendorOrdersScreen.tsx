import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Order } from '@/entities/Order'
import { S } from '@/messages/S'
import { PagedList } from '@/models/tools/PagedList'
import { useModels } from '@/models/useModels'
import { Services } from '@/services/Services'
import { Empty } from '@/kit/Empty'
import { Page } from '@/kit/Page'
import { PagedItems } from '@/kit/PagedItems'
import { OrderListItem, OrderListLoadingItem } from '@/screens/orders/OrderListItem'
import { OwnerPage } from './OwnerPage'

/** What others have ordered from the owner's store. */
export default observer(function VendorOrdersScreen() {
  return <OwnerPage title={S.shopOrders}>{() => <ShopOrders />}</OwnerPage>
})

const ShopOrders = observer(function ShopOrders() {
  const { user } = useModels()
  const [list] = useState(
    () => new PagedList<Order>({ load: (_, page) => Services.getVendorOrders({ userModel: user, page }) }),
  )
  return (
    <Page title={S.shopOrders} grey padded onRefresh={list.refresh}>
      <PagedItems
        list={list}
        layout="grid"
        columns={1}
        itemWidth={340}
        placeholder={<OrderListLoadingItem />}
        empty={<Empty icon="package" title={S.noOrders} />}
      >
        {(order) => <OrderListItem order={order} />}
      </PagedItems>
    </Page>
  )
})
