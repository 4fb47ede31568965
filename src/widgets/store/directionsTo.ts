import { mapsWebsite } from '@/common/config'
import { joinAddress, withQuery } from '@/common/http/address'
import type { Store } from '@/entities/Store'
import { launch } from '@/kit/launch'

/** What opens the way to a store in the phone's maps; absent where nobody knows its place. */
export function directionsTo({ lat, lng }: Store): (() => void) | undefined {
  if (lat === undefined || lng === undefined) return undefined
  const address = withQuery(joinAddress(mapsWebsite, 'maps/search/'), { api: 1, query: `${lat},${lng}` })
  return () => void launch(address)
}
