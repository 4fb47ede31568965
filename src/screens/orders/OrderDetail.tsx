import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { paymentSettings } from '@/common/config'
import { dateAndTime } from '@/common/tools/dates'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { useDownloads } from '@/models/useDownloads'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout, type Routes } from '@/routes'
import { ListCard } from '@/kit/list/ListRow'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Page } from '@/kit/page/Page'
import { useRenewal } from '@/kit/page/useRenewal'
import { Tag } from '@/kit/Tag'
import { AddressText } from '@/widgets/AddressText'
import { OwnPage } from '@/widgets/OwnPage'
import { OrderActions } from './OrderActions'
import styles from './OrderDetail.module.css'
import { OrderDetailModel } from './OrderDetailModel'
import { OrderedItem, OrderedItemSkeleton } from './OrderedItem'
import { OrderNotes } from './OrderNotes'
import { lookOf } from './orderStatus'
import { OrderSums } from './OrderSums'
import { Shipments } from './Shipments'
import { TimelineTracking } from './TimelineTracking'

type OrderDetailProps = Routes['/order-detail']

/** One order of the signed-in shopper, or one that came to their store. */
export default observer(function OrderDetail({ order, ...props }: OrderDetailProps) {
  const [opener] = useState(useModels().user.user?.id)
  // Whoever signs in here after somebody else sees only what the shop shows them.
  return (
    <OwnPage title={S.orderDetail}>
      {(user) => <OrderPage {...props} order={user.id === opener ? order : undefined} />}
    </OwnPage>
  )
})

const OrderPage = observer(function OrderPage({ id, order: known, ofStore, picture }: OrderDetailProps) {
  const { user, order: own, storeOrder } = useModels()
  const [detail] = useState(
    () => new OrderDetailModel({ user, order: ofStore ? storeOrder : own }, id, known),
  )
  useAfterFirstLayout(() => void detail.open())
  useRenewal(() => void detail.refresh())
  useDownloads(detail.order.value?.status === 'completed')
  return (
    <Page
      title={detail.order.value ? <OrderNumber order={detail.order.value} /> : S.orderDetail}
      grey
      padded
      narrow
      onRefresh={detail.refresh}
    >
      <LoadedView
        of={detail.order}
        retry={detail.refresh}
        placeholder={
          <div className={styles.order}>
            <ListCard>
              <OrderedItemSkeleton />
              <OrderedItemSkeleton />
            </ListCard>
          </div>
        }
      >
        {(order) => (
          <div className={styles.order}>
            <OrderHead order={order} />
            <ListCard>
              {order.lineItems.map((item, i) => (
                <OrderedItem
                  key={item.id}
                  item={item}
                  order={order}
                  picture={i === 0 ? picture : undefined}
                />
              ))}
            </ListCard>
            <OrderSums order={order} />
            <ListCard title={S.status}>
              <div className={styles.card}>
                <TimelineTracking order={order} />
              </div>
              <Shipments shipments={detail.shipments.value} />
            </ListCard>
            {paymentSettings.EnableRefundCancel && <OrderActions detail={detail} order={order} />}
            {order.address && (
              <ListCard title={S.shippingAddress}>
                <div className={styles.card}>
                  <AddressText address={order.address} />
                </div>
              </ListCard>
            )}
            <OrderNotes order={order} notes={detail.notes.value} ofStore={ofStore} />
          </div>
        )}
      </LoadedView>
    </Page>
  )
})

const OrderNumber = observer(function OrderNumber({ order }: { order: Order }) {
  return (
    <>
      {S.orderNo} <bdi>{order.number}</bdi>
    </>
  )
})

const OrderHead = observer(function OrderHead({ order: { createdAt, status } }: { order: Order }) {
  return (
    <div className={styles.head}>
      <span>
        {createdAt && (
          <>
            {S.createdOn.trim()} <bdi>{dateAndTime(createdAt)}</bdi>
          </>
        )}
      </span>
      {status && <Tag tone={lookOf(status).tone}>{lookOf(status).name()}</Tag>}
    </div>
  )
})
