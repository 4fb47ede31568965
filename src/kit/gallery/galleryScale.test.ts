import { expect, it } from 'vitest'
import { firstScale, greatestScale, tappedScale } from './galleryScale'

type Area = [x: number, y: number]
const phone: Area = [400, 800]

it.each<[what: string, picture: Area, area: Area, first: number, greatest: number]>([
  ['a size chart', [1000, 4000], phone, 2, 5],
  ['a panorama', [4000, 500], phone, 16, 16],
  ['a square', [1000, 1000], phone, 1, 5],
  ['a photo that was taken upright, on a phone held across', [1000, 1333], [800, 400], 1, 5],
])('shows %s', (_, [x, y], [width, height], first, greatest) => {
  const sizes = [
    { x, y },
    { x: width, y: height },
  ] as const
  expect([firstScale(...sizes), greatestScale(...sizes)]).toEqual([first, greatest])
})

it.each([
  [1, 2],
  [2, 1],
  [1.5, 1],
])('goes by two taps from %d to %d', (from, to) => {
  expect(tappedScale(from)).toBe(to)
})
