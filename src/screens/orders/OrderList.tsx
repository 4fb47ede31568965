import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import type { PagedList } from '@/models/tools/PagedList'
import { useAfterFirstLayout } from '@/routes'
import { Empty } from '@/kit/Empty'
import { PagedItems } from '@/kit/list/PagedItems'
import { Page } from '@/kit/page/Page'
import { useRenewal } from '@/kit/page/useRenewal'
import { OrderListItem, OrderListLoadingItem } from './OrderListItem'

interface OrderListProps {
  title: string
  list: PagedList<Order>
  /** Others have ordered them from the shopper's store. */
  ofStore?: boolean
  /** What to do where there are none. */
  action?: ReactNode
}

/** A page of orders, the newest first. */
export const OrderList = observer(function OrderList({ title, list, ofStore, action }: OrderListProps) {
  // Of orders that are known already, some may have gone further since.
  const refresh = () => void (list.page > 0 && !list.isLoading && list.refresh())
  useAfterFirstLayout(refresh)
  useRenewal(refresh)
  return (
    <Page title={title} grey padded onRefresh={list.refresh}>
      <PagedItems
        list={list}
        layout="grid"
        columns={1}
        itemWidth={340}
        placeholder={<OrderListLoadingItem />}
        empty={<Empty icon="package" title={S.noOrders} action={action} />}
      >
        {(order) => <OrderListItem order={order} ofStore={ofStore} />}
      </PagedItems>
    </Page>
  )
})
