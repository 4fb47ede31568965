import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { mapLinkUrl, mapSettings, paymentSettings } from '@/common/config'
import { withQuery } from '@/common/http/address'
import { S } from '@/messages/S'
import type { LocationResult } from '@/entities/LocationResult'
import { VendeloNavigate } from '@/routes'
import { Button } from '@/kit/Button'
import { lazyView } from '@/kit/loading/lazyView'
import { Sheet } from '@/kit/overlays/Sheet'
import { useCheckout } from '../CheckoutContext'
import styles from './AddressSources.module.css'
import { ChooseAddress } from './ChooseAddress'

const PlacePicker = lazyView(async () => (await import('./PlacePicker')).PlacePicker)

/** What saves typing: the saved addresses, and the map. */
export const AddressSources = observer(function AddressSources() {
  const { form } = useCheckout()
  const [isBookOpen, setBookOpen] = useState(false)
  const pick = async () => {
    const place = await VendeloNavigate.push<LocationResult>(() => <PlacePicker />, { style: 'dialog' })
    if (!place) return
    const { latLng, formattedAddress, city, state, country, postalCode } = place
    const mapUrl = withQuery(mapLinkUrl, { q: `${latLng.lat},${latLng.lng}`, output: 'embed' })
    form.fill({
      address1: formattedAddress,
      // The flat belongs to the address that was there before.
      company: '',
      address2: '',
      city,
      state,
      country,
      postcode: postalCode,
      mapUrl,
    })
  }
  return (
    <div className={styles.sources}>
      <Button look="soft" size="s" icon="book" onClick={() => setBookOpen(true)}>
        {S.savedAddresses}
      </Button>
      {paymentSettings.allowSearchingAddress && mapSettings.tilesUrl && (
        <Button look="soft" size="s" icon="map_pin" onClick={() => void pick()}>
          {S.searchingAddress}
        </Button>
      )}
      <Sheet open={isBookOpen} onClose={() => setBookOpen(false)} title={S.selectAddress}>
        <ChooseAddress
          onSelect={(address) => {
            form.fill(address)
            setBookOpen(false)
          }}
        />
      </Sheet>
    </div>
  )
})
