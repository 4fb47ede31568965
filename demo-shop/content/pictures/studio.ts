import { Canvas } from './Canvas.ts'
import { hsl, tones } from './tones.ts'

/** Wall and floor meet in a soft curve, as in a photographer's studio. */
export function backdrop(canvas: Canvas, tone: string, horizon = 0.7): void {
  const { width, height } = canvas
  const [hue, saturation, lightness] = tones[tone] ?? [38, 16, 91]
  const wall = canvas.gradient('wall', [
    [0, hsl(hue, saturation, lightness - 2)],
    [horizon - 0.1, hsl(hue, saturation, lightness + 2)],
    [horizon, hsl(hue, saturation, lightness - 2)],
    [horizon + 0.07, hsl(hue, saturation, lightness + 1)],
    [1, hsl(hue, saturation, lightness + 4)],
  ])
  const light = canvas.glow('light', [
    [0, '#fff', lightness > 50 ? 0.75 : 0.22],
    [1, '#fff', 0],
  ])
  canvas.add(`<path fill="${wall}" d="M0 0h${width}v${height}H0z"/>`)
  canvas.add(
    `<ellipse cx="${width * 0.36}" cy="${height * 0.3}" rx="${width * 0.62}" ry="${height * 0.46}" fill="${light}"/>`,
  )
}

/** A round stand; answers where things on it stand. */
export function plinth(
  canvas: Canvas,
  tone: string,
  x: number,
  y: number,
  radius: number,
  tall: number,
): number {
  const [hue, saturation, lightness] = tones[tone] ?? [38, 16, 91]
  const flat = radius * 0.2
  const id = `plinth${Math.round(x)}`
  const side = canvas.gradient(
    id,
    [
      [0, hsl(hue, saturation, lightness - 3)],
      [0.28, hsl(hue, saturation, lightness + 4)],
      [1, hsl(hue, saturation + 2, lightness - 17)],
    ],
    'x2="1" y2="0"',
  )
  const top = canvas.gradient(
    `${id}top`,
    [
      [0, hsl(hue, saturation, Math.min(98, lightness + 8))],
      [1, hsl(hue, saturation, lightness + 1)],
    ],
    'x2="1" y2="1"',
  )
  canvas.shade(x + radius * 0.2, y + flat * 0.5, radius * 1.35, flat * 1.5, 0.32)
  canvas.add(
    `<path fill="${side}" d="M${x - radius} ${y - tall}v${tall}a${radius} ${flat} 0 0 0 ${radius * 2} 0v${-tall}z"/>`,
  )
  canvas.add(`<ellipse cx="${x}" cy="${y - tall}" rx="${radius}" ry="${flat}" fill="${top}"/>`)
  return y - tall + flat * 0.25
}

/** An arch in the wall behind the object. */
export function arch(
  canvas: Canvas,
  tone: string,
  x: number,
  floor: number,
  width: number,
  height: number,
): void {
  const [hue, saturation, lightness] = tones[tone] ?? [38, 16, 91]
  const fill = canvas.gradient('arch', [
    [0, hsl(hue, saturation + 6, lightness - 9)],
    [1, hsl(hue, saturation + 2, lightness - 3)],
  ])
  const half = width / 2
  canvas.add(
    `<path fill="${fill}" d="M${x - half} ${floor}V${floor - height + half}a${half} ${half} 0 0 1 ${width} 0V${floor}z"/>`,
  )
}

/** Late sun that falls through a window onto the wall. */
export function sunlight(canvas: Canvas, x: number, y: number, size: number): void {
  const fill = canvas.gradient('sun', [
    [0, '#fff', 0.5],
    [1, '#fff', 0.12],
  ])
  const pane = (left: number, top: number) =>
    `M${x + left * size - top * size * 0.34} ${y + top * size}h${size * 0.44}l${-size * 0.3} ${size * 0.84}h${-size * 0.44}z`
  canvas.add(`<path fill="${fill}" d="${pane(0, 0)}${pane(0.5, 0)}${pane(0, 0.92)}${pane(0.5, 0.92)}"/>`)
}

interface Shot {
  object: string
  dye?: string
  tone: string
  view: string
  props?: string[]
}

/** Upright and broad things have pictures of their own shape, which shows where each card is as high as its picture. */
const heights: Record<string, number> = { tall: 900, low: 660 }

/** A product's picture: usually 5 wide, 6 high, with room around the object for square and round cuts. */
export function drawProduct({ object, dye, tone, view, props = [] }: Shot): string {
  const canvas = new Canvas(600, heights[view] ?? 720)
  backdrop(canvas, tone, 0.68)
  switch (view) {
    case 'stand': {
      arch(canvas, tone, 300, 560, 372, 456)
      const floor = plinth(canvas, tone, 300, 608, 190, 66)
      canvas.place(object, { x: 300, floor, size: 340, dye })
      break
    }
    case 'tall': {
      arch(canvas, tone, 300, 700, 380, 590)
      const floor = plinth(canvas, tone, 300, 752, 180, 104)
      canvas.place(object, { x: 300, floor, size: 400, dye })
      break
    }
    case 'low':
      sunlight(canvas, 210, 40, 260)
      canvas.place(object, { x: 300, floor: 548, size: 430, dye })
      break
    case 'hover':
      canvas.place(object, { x: 300, floor: 600, size: 390, dye, turn: -14, lift: 66 })
      break
    case 'close':
      canvas.place(object, { x: 268, floor: 726, size: 600, dye, mirrored: true, soft: true, shadow: 0.5 })
      break
    case 'pair':
      canvas.place(object, { x: 392, floor: 498, size: 290, dye, mirrored: true, shadow: 0.8 })
      canvas.place(object, { x: 236, floor: 590, size: 340, dye })
      break
    case 'scene': {
      sunlight(canvas, 300, 60, 250)
      const [first = 'plant', second] = props
      const step = plinth(canvas, tone, 432, 560, 124, 130)
      canvas.place(first, { x: 432, floor: step, size: 200, shadow: 0.8 })
      canvas.place(object, { x: 240, floor: 612, size: 330, dye })
      if (second) canvas.place(second, { x: 470, floor: 664, size: 120 })
      break
    }
    default:
      canvas.place(object, { x: 300, floor: 572, size: 400, dye })
  }
  return canvas.toString()
}
