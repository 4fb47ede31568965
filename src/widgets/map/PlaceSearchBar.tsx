import { observer } from 'mobx-react-lite'
import { googleMapsUrl } from '@/common/config'
import { platform } from '@/common/platform'
import { hideKeyboard } from '@/common/tools/screen'
import { S } from '@/messages/S'
import type { Prediction } from '@/entities/Prediction'
import type { PlaceSearch } from '@/models/PlaceSearch'
import { SearchField } from '@/kit/form/SearchField'
import { ListRow } from '@/kit/list/ListRow'
import { RefreshButton } from '@/kit/loading/RefreshButton'
import { useRetry } from '@/kit/loading/useRetry'
import { AppBar } from '@/kit/page/AppBar'
import { Skeleton } from '@/kit/Skeleton'
import { PlaceName } from './PlaceName'
import styles from './PlaceSearchBar.module.css'

interface PlaceSearchBarProps {
  /** Names the page for screen readers. */
  title: string
  search: PlaceSearch
  onChoose: (place: Prediction) => void
  /** The bar lies on the map. */
  floats?: boolean
}

/** Google finds places for phone apps and for servers, but for no browser. */
const canSearch = platform.isDevice || !googleMapsUrl.startsWith('https://maps.googleapis.com')

/** The bar of a page with a map: a search field, and below it the places that fit. */
export const PlaceSearchBar = observer(function PlaceSearchBar({
  title,
  search,
  onChoose,
  floats = false,
}: PlaceSearchBarProps) {
  const choose = (place: Prediction | undefined) => {
    if (!place) return
    // The keyboard would cover the map.
    hideKeyboard()
    onChoose(place)
  }
  return (
    <div className={styles.bar} data-floats={floats || undefined}>
      <AppBar
        title={title}
        transparent={floats}
        middle={
          canSearch ? (
            <div className={styles.field}>
              <SearchField
                value={search.term}
                onChange={(term) => void search.type(term)}
                onSearch={() => void search.findFirst().then(choose)}
                placeholder={S.addressOrPlace}
              />
            </div>
          ) : null
        }
      />
      {search.isOpen && (
        <div className={styles.places}>
          <Suggestions search={search} onChoose={choose} />
        </div>
      )}
    </div>
  )
})

const Suggestions = observer(function Suggestions({
  search,
  onChoose,
}: Pick<PlaceSearchBarProps, 'search' | 'onChoose'>) {
  const { value, error, message, reload } = search.suggestions
  useRetry(search.suggestions)
  if (message !== undefined)
    return (
      <div role="alert">
        <ListRow
          title={message}
          icon="cloud_off"
          end={
            <RefreshButton
              look="plain"
              size="s"
              icon={undefined}
              error={error}
              onRetry={() => void reload()}
            />
          }
        />
      </div>
    )
  if (!value) return <ListRow title={<Skeleton width="60%" height={14} />} />
  if (value.length === 0) return <ListRow title={S.noResultFound} />
  return value.map((place) => (
    <ListRow
      key={place.placeId}
      icon="map_pin"
      title={<PlaceName place={place} />}
      arrow={false}
      onClick={() => onChoose(place)}
    />
  ))
})
