import type { Prediction } from '@/entities/Prediction'
import styles from './PlaceName.module.css'

/** A suggested place. What the shopper has typed of its name stands out. */
export function PlaceName({ place: { description, typed } }: { place: Prediction }) {
  if (!typed || typed[0] === typed[1]) return <bdi>{description}</bdi>
  const [start, end] = typed
  return (
    <bdi className={styles.name}>
      {description.slice(0, start)}
      <b>{description.slice(start, end)}</b>
      {description.slice(end)}
    </bdi>
  )
}
