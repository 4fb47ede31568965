import type { Store } from '@/entities/Store'
import { Stars } from '@/kit/Stars'

/** The stars of a store, and nothing before anybody has given some. */
export function StoreRating({ store: { rating }, size = 12 }: { store: Store; size?: number }) {
  return (
    rating > 0 && (
      <Stars rating={rating} size={size} label={<span aria-hidden="true">{rating.toFixed(1)}</span>} />
    )
  )
}
