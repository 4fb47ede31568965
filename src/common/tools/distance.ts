import type { Position } from '../readPosition'

/** Of the earth, in kilometres. */
const RADIUS = 6371

/** In kilometres, over the ground. */
export function distanceBetween(one: Position, other: Position): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const height = Math.sin(radians(other.lat - one.lat) / 2) ** 2
  const width = Math.sin(radians(other.lng - one.lng) / 2) ** 2
  const chord = height + Math.cos(radians(one.lat)) * Math.cos(radians(other.lat)) * width
  return 2 * RADIUS * Math.asin(Math.sqrt(chord))
}
