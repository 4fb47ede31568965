import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { mapSettings } from '@/common/config'
import { S } from '@/messages/S'
import { Button } from '@/kit/Button'
import { Page } from '@/kit/page/Page'
import { Skeleton } from '@/kit/Skeleton'
import { MapView } from '@/widgets/map/MapView'
import { PlaceSearchBar } from '@/widgets/map/PlaceSearchBar'
import { MapModel } from './MapModel'
import styles from './MapScreen.module.css'
import { StoreStrip } from './StoreStrip'

/** How much of the world shows: a town around a place, or the region of all stores. */
const TOWN = 12
const REGION = 9

/** The stores on a map, with a search for places above it and their cards below. */
export default observer(function MapScreen() {
  const [map] = useState(() => new MapModel())
  useEffect(() => {
    void map.start()
    return () => map.search.close()
  }, [map])
  const { center, found, isMoved, markers, selected, stores } = map
  // Also when there are no stores, places can be looked for.
  const shown = center ?? (found.isLoading ? undefined : mapSettings.start)
  return (
    <Page bar={null} ownScroller>
      <div className={styles.screen}>
        <div className={styles.map}>
          {shown && mapSettings.tilesUrl ? (
            <MapView
              label={S.map}
              center={shown}
              zoom={found.value?.place ? TOWN : REGION}
              onMove={map.move}
              markers={markers}
              selected={selected?.id}
              onSelect={(id) => {
                const store = stores.find((store) => store.id === id)
                if (store) map.select(store)
              }}
            />
          ) : (
            found.isLoading && <Skeleton height="100%" radius={0} />
          )}
        </div>
        <PlaceSearchBar title={S.map} search={map.search} onChoose={map.choose} floats />
        <div className={styles.foot} data-foot>
          {isMoved && center && !found.isLoading && (
            <Button
              size="s"
              icon="search"
              className={styles.here}
              onClick={() => void map.searchAround(center)}
            >
              {S.searchHere}
            </Button>
          )}
          <StoreStrip map={map} />
        </div>
      </div>
    </Page>
  )
})
