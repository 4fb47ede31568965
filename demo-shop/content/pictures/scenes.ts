import { Canvas } from './Canvas.ts'
import { arch, backdrop, plinth, sunlight } from './studio.ts'

/**
 * Where a thing stands. The floor is a part of the picture's height; everything else is counted in halves
 * of its width, so that a scene fits into any cut. The nearest thing is drawn last.
 */
interface Place {
  x: number
  floor: number
  size: number
  /** Radius and height of the stand below it. */
  stand?: readonly [radius: number, tall: number]
  /** Width and height of the arch behind it. */
  arch?: readonly [width: number, height: number]
}

/** The arrangements; the first thing of a scene is the hero and takes the place named first. */
const arrangements: Record<string, Place[]> = {
  podium: [
    { x: 0, floor: 0.86, size: 0.56, stand: [0.33, 0.09], arch: [0.82, 0.74] },
    { x: -0.64, floor: 0.82, size: 0.38, stand: [0.21, 0.17] },
    { x: 0.64, floor: 0.84, size: 0.42 },
    { x: -0.33, floor: 0.95, size: 0.19 },
    { x: 0.37, floor: 0.96, size: 0.2 },
  ],
  steps: [
    { x: 0.56, floor: 0.88, size: 0.46, stand: [0.25, 0.3] },
    { x: 0.08, floor: 0.88, size: 0.42, stand: [0.22, 0.17] },
    { x: -0.38, floor: 0.88, size: 0.38, stand: [0.2, 0.07] },
    { x: -0.78, floor: 0.9, size: 0.3 },
  ],
  niches: [
    { x: 0, floor: 0.84, size: 0.48, arch: [0.56, 0.74] },
    { x: -0.64, floor: 0.84, size: 0.4, arch: [0.5, 0.6] },
    { x: 0.64, floor: 0.84, size: 0.4, arch: [0.5, 0.6] },
    { x: -0.3, floor: 0.94, size: 0.18 },
    { x: 0.33, floor: 0.95, size: 0.18 },
  ],
  still: [
    { x: -0.12, floor: 0.85, size: 0.6 },
    { x: 0.42, floor: 0.82, size: 0.46, stand: [0.25, 0.1] },
    { x: -0.64, floor: 0.87, size: 0.36 },
    { x: 0.2, floor: 0.95, size: 0.2 },
    { x: 0.76, floor: 0.93, size: 0.24 },
  ],
  room: [
    { x: -0.06, floor: 0.87, size: 0.8 },
    { x: 0.74, floor: 0.85, size: 0.4 },
    { x: -0.76, floor: 0.84, size: 0.3, stand: [0.17, 0.2] },
    { x: 0.42, floor: 0.95, size: 0.17 },
    { x: -0.46, floor: 0.95, size: 0.17 },
  ],
  /** Holds when it is cut to a narrow strip as well as to a square, which shows the hero alone. */
  shelf: [
    { x: 0, floor: 0.78, size: 0.5, arch: [0.7, 0.66] },
    { x: -0.74, floor: 0.78, size: 0.4 },
    { x: 0.74, floor: 0.78, size: 0.4 },
  ],
  /** Upright, with quiet space above for words. */
  story: [
    { x: 0, floor: 0.76, size: 1.05, stand: [0.68, 0.2], arch: [1.56, 1.64] },
    { x: -0.6, floor: 0.87, size: 0.52 },
    { x: 0.58, floor: 0.89, size: 0.5 },
  ],
}

/** "sneaker/white" is a white sneaker. */
export function drawScene(
  width: number,
  height: number,
  arrangement: string,
  tone: string,
  things: string,
): string {
  const canvas = new Canvas(width, height)
  const places = arrangements[arrangement] ?? []
  const unit = Math.min(height, width / 2)
  const at = (x: number) => width / 2 + x * unit
  backdrop(canvas, tone, 0.7)
  if (arrangement === 'still') sunlight(canvas, width * 0.5, height * 0.06, unit * 0.42)

  const standing = things.split(' ').flatMap((thing, index) => {
    const place = places[index]
    const [name = '', dye] = thing.split('/')
    return place ? [{ name, dye, place }] : []
  })
  for (const { place } of standing) {
    if (!place.arch) continue
    const [wide, high] = place.arch
    arch(canvas, tone, at(place.x), height * Math.min(0.82, place.floor), wide * unit, high * unit)
  }
  for (const { name, dye, place } of standing.sort((a, b) => a.place.floor - b.place.floor)) {
    const { stand, size } = place
    const x = at(place.x)
    let floor = place.floor * height
    if (stand) floor = plinth(canvas, tone, x, floor, stand[0] * unit, stand[1] * unit)
    canvas.place(name, { x, floor, size: size * unit, dye })
  }
  return canvas.toString()
}
