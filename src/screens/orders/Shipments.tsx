import { observer } from 'mobx-react-lite'
import { afterShipSettings } from '@/common/config'
import { joinAddress } from '@/common/http/address'
import { S } from '@/messages/S'
import type { AfterShip } from '@/entities/AfterShip'
import { ListRow } from '@/kit/list/ListRow'
import { openWebPage } from '@/widgets/webPage/openWebPage'

/** The parcels of an order. A tap shows on the page of the tracking service where one is. */
export const Shipments = observer(function Shipments({ shipments }: { shipments: AfterShip | undefined }) {
  return shipments?.trackings.map(({ id, trackingNumber }) => (
    <ListRow
      key={id}
      icon="truck"
      title={
        <>
          {S.trackingNumberIs} <bdi>{trackingNumber}</bdi>
        </>
      }
      onClick={() => {
        const page = joinAddress(afterShipSettings.tracking_url, encodeURIComponent(trackingNumber))
        void openWebPage(page, S.trackingPage)
      }}
    />
  ))
})
