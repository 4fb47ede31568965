import { lazyView } from '@/kit/loading/lazyView'
import { Skeleton } from '@/kit/Skeleton'
import type { LeafletMapProps } from './LeafletMap'

/** A map. It fills its parent, and its code comes when one first shows. */
export const MapView = lazyView<LeafletMapProps>(
  async () => (await import('./LeafletMap')).LeafletMap,
  () => <Skeleton height="100%" radius={0} />,
)
