import { Canvas } from './Canvas.ts'
import { isRightToLeft, writeHeadline } from './headline.ts'
import { arch, backdrop, plinth, sunlight } from './studio.ts'
import { hsl, tones } from './tones.ts'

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
  /** Square, with words above. */
  tile: [
    { x: 0.06, floor: 0.88, size: 1, stand: [0.62, 0.12] },
    { x: -0.66, floor: 0.94, size: 0.42 },
    { x: 0.72, floor: 0.95, size: 0.4 },
  ],
  /** Upright, with quiet space above for words. */
  story: [
    { x: 0, floor: 0.76, size: 1.05, stand: [0.68, 0.2], arch: [1.56, 1.64] },
    { x: -0.6, floor: 0.87, size: 0.52 },
    { x: 0.58, floor: 0.89, size: 0.5 },
  ],
}

interface Scene {
  arrangement: string
  tone: string
  /** "sneaker/white" is a white sneaker. */
  things: string
  /** Stand beside the things, or above them where the picture isn't wide. */
  words?: string
}

export function drawScene(
  width: number,
  height: number,
  { arrangement, tone, things, words }: Scene,
): string {
  const canvas = new Canvas(width, height)
  const places = arrangements[arrangement] ?? []
  const isWide = width > height
  const makesRoom = words !== undefined && isWide
  const unit = Math.min(height, width / 2) * (makesRoom ? 0.68 : 1)
  const middle = !makesRoom ? 0.5 : isRightToLeft(words) ? 0.3 : 0.7
  const at = (x: number) => width * middle + x * unit
  backdrop(canvas, tone, 0.7)
  if (arrangement === 'still') sunlight(canvas, width * middle, height * 0.06, unit * 0.42)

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
  if (words) addWords(canvas, words, tone, isWide)
  return canvas.toString()
}

/** The headline, and below it an arrow that says that there is more. */
function addWords(canvas: Canvas, words: string, tone: string, isWide: boolean): void {
  const { width, height } = canvas
  const [hue, saturation, lightness] = tones[tone] ?? [38, 16, 91]
  const ink = lightness > 50 ? hsl(hue, saturation + 12, 19) : '#fff'
  const side = isRightToLeft(words) ? -1 : 1
  const margin = isWide ? 72 : 48
  const x = side > 0 ? margin : width - margin
  const size = isWide ? 80 : 68
  const foot = isWide ? height * 0.4 : size * 1.5
  const next = writeHeadline(canvas, words, {
    x,
    y: foot,
    size,
    width: isWide ? width * 0.46 : width - 2 * margin,
    fill: ink,
  })
  if (!isWide) return
  const paper = lightness > 50 ? '#fff' : hsl(hue, saturation, lightness)
  canvas.add(
    `<g transform="translate(${x + side * 42} ${next}) scale(${side} 1)"><circle r="42" fill="${ink}"/><path d="M-15 0h30M4-12 16 0 4 12" fill="none" stroke="${paper}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/></g>`,
  )
}
