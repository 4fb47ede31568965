import type { Store } from '@/entities/Store'
import { Stars } from '@/kit/Stars'

/** The stars of a store, and nothing before anybody has given some. */
export function StoreRating({ store: { rating }, size = 12 }: { store: Store; size?: number }) {
  return rating > 0 && <Stars rating={rating} size={size} label={rating.toFixed(1)} />
}
