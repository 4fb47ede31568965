import { observer } from 'mobx-react-lite'
import { Empty } from '@/kit/Empty'
import { ListRow } from '@/kit/ListRow'
import { Page } from '@/kit/Page'
import { PagedItems } from '@/kit/PagedItems'
import { Tag } from '@/kit/Tag'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'

/** The shopper's orders, the newest first. */
export default observer(function OrderListScreen() {
  const { app, order } = useModels()
  return (
    <Page title={S.orderHistory} grey padded narrow onRefresh={order.list.refresh}>
      <PagedItems list={order.list} layout="card" empty={<Empty icon="package" title={S.noOrders} />}>
        {({ number, createdAt, status, total }) => (
          <ListRow
            title={`#${number}`}
            subtitle={createdAt?.toLocaleDateString()}
            value={app.priceText(total)}
            end={<Tag>{status}</Tag>}
          />
        )}
      </PagedItems>
    </Page>
  )
})
