/** A width and a height. */
interface Area {
  x: number
  y: number
}

/** Only what is longer than a usual photo is a long picture. */
const LONG_RATIO = 1.5
const FLAT_RATIO = 0.25

/**
 * The scale at which a picture of the gallery first shows; at 1 all of it fits in. A long one, such as a size chart,
 * fills the width, and a very flat one the height: otherwise nothing on them could be read.
 */
export function firstScale(picture: Area | null, area: Area | null): number {
  if (!picture || !area) return 1
  const shape = picture.y / picture.x / (area.y / area.x)
  const isLong = shape > 1 && picture.y / picture.x > LONG_RATIO
  if (isLong) return shape
  return shape < FLAT_RATIO ? 1 / shape : 1
}

export function greatestScale(picture: Area | null, area: Area | null): number {
  return Math.max(firstScale(picture, area), 5)
}

/** Two taps enlarge a picture that is whole, and show any other one whole. */
export function tappedScale(scale: number): number {
  return Math.abs(scale - 1) < 0.01 ? 2 : 1
}
