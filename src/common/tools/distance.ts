export interface Place {
  latitude: number
  longitude: number
}

const earthRadius = 6371

/** In kilometres, over the ground. */
export function distanceBetween(one: Place, other: Place): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const height = Math.sin(radians(other.latitude - one.latitude) / 2) ** 2
  const width = Math.sin(radians(other.longitude - one.longitude) / 2) ** 2
  const chord = height + Math.cos(radians(one.latitude)) * Math.cos(radians(other.latitude)) * width
  return 2 * earthRadius * Math.asin(Math.sqrt(chord))
}
