import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { readPosition } from '@/common/readPosition'
import { S } from '@/messages/S'
import { countryName } from '@/entities/Country'
import { useClosePage } from '@/routes'
import { Button } from '@/kit/Button'
import { ListRow } from '@/kit/list/ListRow'
import { RefreshButton } from '@/kit/loading/RefreshButton'
import { useOnline } from '@/kit/loading/useOnline'
import { Page } from '@/kit/page/Page'
import { Skeleton } from '@/kit/Skeleton'
import { MapView } from '@/widgets/map/MapView'
import { PlaceSearchBar } from '@/widgets/map/PlaceSearchBar'
import { PlaceModel } from './PlaceModel'
import styles from './PlacePicker.module.css'

/** Finds an address on a map. The page closes with it. */
export const PlacePicker = observer(function PlacePicker() {
  const [place] = useState(() => new PlaceModel())
  const { center, nearby, moveTo } = place
  useEffect(() => {
    const { center } = place
    moveTo(center)
    // Whoever has moved the map by then wants to stay there.
    void readPosition().then((here) => here && place.center === center && moveTo(here))
    return () => place.search.close()
  }, [place, moveTo])
  useOnline(place.retry)
  return (
    <Page
      bar={<PlaceSearchBar title={S.searchPlace} search={place.search} onChoose={place.choose} />}
      footer={<Choice place={place} />}
      ownScroller
    >
      <div className={styles.map}>
        <MapView label={S.map} center={center} onMove={moveTo} onDrag={place.startMoving} pin />
      </div>
      {nearby.value && nearby.value.length > 0 && (
        <div className={styles.nearby} data-scroller>
          <h2>{S.nearbyPlaces}</h2>
          {nearby.value.map(({ name, lat, lng }) => (
            <ListRow
              key={`${lat},${lng},${name}`}
              icon="map_pin"
              title={name}
              arrow={false}
              selected={lat === center.lat && lng === center.lng}
              onClick={() => moveTo({ lat, lng })}
            />
          ))}
        </div>
      )}
    </Page>
  )
})

const Choice = observer(function Choice({ place: { address, isMoving, retry } }: { place: PlaceModel }) {
  const closePage = useClosePage()
  const { value, error, message } = address
  const isLoading = isMoving || address.isLoading
  const town = value && [value.postalCode, value.city].filter(Boolean).join(' ')
  return (
    <div className={styles.choice}>
      {value ? (
        <p>
          <b>
            <bdi>{value.formattedAddress || town}</bdi>
          </b>
          <span>
            {value.formattedAddress && town && (
              <>
                <bdi>{town}</bdi>
                {' · '}
              </>
            )}
            <bdi>{countryName(value.country)}</bdi>
          </span>
        </p>
      ) : isLoading ? (
        <Skeleton lines={2} />
      ) : (
        <p>{message ?? S.addressUnknown}</p>
      )}
      {message === undefined ? (
        <Button wide busy={isLoading} disabled={!value && !isLoading} onClick={() => closePage(value)}>
          {S.tapSelectLocation}
        </Button>
      ) : (
        <RefreshButton wide error={error} onRetry={retry} />
      )}
    </div>
  )
})
