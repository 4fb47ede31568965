import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import { Button } from '@/kit/Button'
import { Carousel } from '@/kit/carousel/Carousel'
import { IconButton } from '@/kit/IconButton'
import { RefreshButton } from '@/kit/loading/RefreshButton'
import { useRetry } from '@/kit/loading/useRetry'
import { useTold } from '@/kit/useTold'
import { directionsTo } from '@/widgets/store/directionsTo'
import { StoreCard, StoreCardSkeleton } from '@/widgets/store/StoreCard'
import type { MapModel } from './MapModel'
import styles from './StoreStrip.module.css'

/** The cards of the stores on the map. The one in the middle is the one that stands out there. */
export const StoreStrip = observer(function StoreStrip({ map }: { map: MapModel }) {
  const { found, selected, stores } = map
  useRetry(found)
  if (found.isLoading || (!found.value && found.error === undefined))
    return (
      <div className={styles.loading}>
        <StoreCardSkeleton showAll />
      </div>
    )
  if (found.error !== undefined)
    return (
      <Note text={found.message}>
        <RefreshButton size="s" error={found.error} onRetry={() => void found.reload()} />
      </Note>
    )
  if (stores.length === 0)
    return (
      <Note text={S.noStoresNear}>
        {found.value?.place && (
          <Button size="s" look="soft" onClick={() => void map.showAll()}>
            {S.showAllStores}
          </Button>
        )}
      </Note>
    )
  return (
    <Carousel
      label={S.stores}
      centered
      gap={12}
      shown={selected ? stores.indexOf(selected) : 0}
      onShow={(index) => {
        const store = stores[index]
        if (store && store !== selected) map.select(store)
      }}
      className={styles.strip}
    >
      {stores.map((store) => (
        <StoreCard
          key={store.id}
          store={store}
          showAll
          action={
            <IconButton icon="navigation" label={S.directions} look="soft" onClick={directionsTo(store)} />
          }
        />
      ))}
    </Carousel>
  )
})

function Note({ text, children }: { text: string | undefined; children: ReactNode }) {
  useTold(text)
  return (
    <div className={styles.note}>
      <p>{text}</p>
      {children}
    </div>
  )
}
