import { observer } from 'mobx-react-lite'
import type { Order } from '@/entities/Order'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { showHome, useAfterFirstLayout } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { Page } from '@/kit/Page'
import { PagedItems } from '@/kit/PagedItems'
import { OwnPage } from '@/widgets/OwnPage'
import { GuestOrders } from './GuestOrders'
import { OrderListItem, OrderListLoadingItem } from './OrderListItem'

/** The shopper's orders, the newest first. */
export default observer(function OrderListScreen() {
  const { list } = useModels().order
  // Of orders that are known already, some may have gone further since.
  useAfterFirstLayout(() => {
    if (list.page > 0 && !list.isLoading) void list.refresh()
  })
  return (
    <OwnPage title={S.orderHistory} others={<GuestOrders />}>
      {() => (
        <Page title={S.orderHistory} grey padded onRefresh={list.refresh}>
          <PagedItems
            list={list}
            layout="grid"
            columns={1}
            itemWidth={340}
            placeholder={<OrderListLoadingItem />}
            empty={
              <Empty
                icon="package"
                title={S.noOrders}
                action={<Button onClick={showHome}>{S.startShopping}</Button>}
              />
            }
          >
            {renderOrder}
          </PagedItems>
        </Page>
      )}
    </OwnPage>
  )
})

const renderOrder = (order: Order) => <OrderListItem order={order} />
