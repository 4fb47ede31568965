import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Store } from '@/entities/Store'
import { Icon } from '@/kit/Icon'
import { MapView } from '@/widgets/map/MapView'
import styles from './StoreMap.module.css'

/** A picture of where a store is. A tap opens the way there. */
export const StoreMap = observer(function StoreMap({
  store: { name, lat = 0, lng = 0 },
  onOpen,
}: {
  store: Store
  onOpen: () => void
}) {
  return (
    <button type="button" className={styles.map} onClick={onOpen}>
      <MapView label={name} center={{ lat, lng }} zoom={14} still />
      <span className={styles.directions}>
        <Icon name="navigation" size={18} />
        {S.directions}
      </span>
    </button>
  )
})
