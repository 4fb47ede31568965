import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { objects } from './objects.ts'
import { patterns } from './patterns.ts'
import { dyes } from './tones.ts'

const require = createRequire(import.meta.url)
const files = new Map<string, string>()

/** An SVG shown as a picture can load no other file, so each one carries what it shows. */
function embedded(code: string): string {
  let file = files.get(code)
  if (!file) {
    const path = require.resolve(`@lobehub/fluent-emoji-3d/assets/${code}.webp`)
    file = `data:image/webp;base64,${readFileSync(path, 'base64')}`
    files.set(code, file)
  }
  return file
}

const blur = '<feGaussianBlur stdDeviation=".9"/>'

export interface Placing {
  /** The middle of the object and the floor below it. */
  x: number
  floor: number
  /** About its longer side; slim things are drawn larger, so that all look alike in weight. */
  size: number
  dye?: string
  turn?: number
  mirrored?: boolean
  /** How high it hovers. */
  lift?: number
  /** Strength of its shadow, 1 by default. */
  shadow?: number
  /** Smooths the grain of the material, which shows when it fills the picture. */
  soft?: boolean
}

/** A picture in the making. Everything on it stands in the same light, from above on the left. */
export class Canvas {
  readonly width: number
  readonly height: number
  #defs = new Map<string, string>()
  #body: string[] = []

  constructor(width: number, height: number) {
    this.width = width
    this.height = height
  }

  add(markup: string): void {
    this.#body.push(markup)
  }

  /** The reference to a definition, which is written once. */
  define(id: string, markup: string): string {
    this.#defs.set(id, markup)
    return `url(#${id})`
  }

  /** A gradient from top to bottom, or along any line; the stops are "offset colour opacity". */
  gradient(id: string, stops: [number, string, number?][], line = 'x2="0" y2="1"'): string {
    return this.define(id, `<linearGradient id="${id}" ${line}>${stopList(stops)}</linearGradient>`)
  }

  glow(id: string, stops: [number, string, number?][]): string {
    return this.define(id, `<radialGradient id="${id}">${stopList(stops)}</radialGradient>`)
  }

  /** Stands an object on the floor, with its shadow. */
  place(name: string, placing: Placing): void {
    const object = objects[name]
    if (!object) throw new Error(`No object is called ${name}`)
    const [code, left = 0, top = 0, width = 256, height = 256, from = 0, to = 256] = object
    const { x, floor, size, lift = 0, turn = 0, mirrored = false, shadow = 1 } = placing
    const scale = size / (Math.max(width, height) * 0.6 + Math.sqrt(width * height) * 0.4)
    const middle = left + width / 2
    const foot = mirrored ? middle - (from + to) / 2 : (from + to) / 2 - middle

    const near = 1 - Math.min(lift / size, 0.6)
    const reach = Math.max(to - from, width * 0.55) * scale * (0.62 + lift / size / 4)
    this.shade(x + foot * scale * 0.6 + size * 0.03, floor, reach, size * 0.075, 0.34 * shadow * near)
    if (!lift)
      this.shade(x + foot * scale, floor - 1, ((to - from) * scale) / 1.85, size * 0.026, 0.5 * shadow)

    const id = `o${code}`
    this.define(id, `<image id="${id}" width="256" height="256" href="${embedded(code)}"/>`)
    const steps = [`translate(${round(x)} ${round(floor - lift)})`]
    if (turn) steps.push(`rotate(${turn} 0 ${round((-height * scale) / 2)})`)
    steps.push(`scale(${round(mirrored ? -scale : scale)} ${round(scale)})`)
    steps.push(`translate(${-middle} ${-(top + height)})`)
    const transform = `transform="${steps.join(' ')}"`
    const pattern = placing.dye ? patterns[placing.dye] : undefined
    const dye = pattern ? 'white' : placing.dye
    const filter = dye ? this.#dye(object, dye, placing.soft) : placing.soft ? this.#smooth() : undefined
    this.add(`<use href="#${id}" ${transform}${filter ? ` filter="${filter}"` : ''}/>`)
    if (pattern) this.#print(pattern, id, transform)
  }

  /** Lays a print over an object; the folds and shadows below it stay visible. */
  #print({ ground, tile }: { ground: string; tile: string }, id: string, transform: string): void {
    const mask = this.define(`m${id}`, `<mask id="m${id}" mask-type="alpha"><use href="#${id}"/></mask>`)
    const fill = this.define(
      'print',
      `<pattern id="print" width="40" height="40" patternUnits="userSpaceOnUse" patternTransform="rotate(-8) scale(.7)"><path fill="${ground}" d="M0 0h40v40H0z"/>${tile}</pattern>`,
    )
    this.add(
      `<g ${transform} style="mix-blend-mode:multiply"><path fill="${fill}" mask="${mask}" d="M0 0h256v256H0z"/></g>`,
    )
  }

  /** A head and shoulders that the lower edge cuts off. */
  portrait(code: string, x: number, floor: number, size: number): void {
    this.add(
      `<image x="${x - size / 2}" y="${floor - size}" width="${size}" height="${size}" href="${embedded(code)}"/>`,
    )
  }

  shade(x: number, y: number, rx: number, ry: number, opacity: number): void {
    const fill = this.glow('shade', [
      [0, '#1d2330', 1],
      [0.45, '#1d2330', 0.55],
      [0.75, '#1d2330', 0.16],
      [1, '#1d2330', 0],
    ])
    this.add(
      `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(rx)}" ry="${round(ry)}" fill="${fill}" opacity="${round(opacity)}"/>`,
    )
  }

  /**
   * Paints an object in one colour. Its own brightness picks the place on a ramp from the colour's shadow
   * to its light, so that the middle of the object has exactly the colour that was asked for.
   */
  #dye(object: readonly [string, ...number[]], name: string, soft = false): string {
    const colour = dyes[name]
    if (!colour) throw new Error(`No dye is called ${name}`)
    const [code, , , , , , , dark = 60, middle = 128, light = 200] = object
    const id = `d${code}${name}`
    const base = [1, 3, 5].map((at) => parseInt(colour.slice(at, at + 2), 16) / 255)
    // A thing of nearly one brightness would show the grain of its file, if its shades were spread wide.
    const span = Math.max(middle - dark, light - middle, 78)
    const channels = ['R', 'G', 'B'].map((channel, index) => {
      const value = base[index] ?? 0
      const ramp = Array.from({ length: 9 }, (_, step) => {
        const distance = ((step / 8) * 255 - middle) / span
        return round(
          distance < 0
            ? value * Math.max(0.25, 1 + distance * 0.42)
            : value + (1 - value) * Math.min(0.85, distance * 0.5),
        )
      })
      return `<feFunc${channel} type="table" tableValues="${ramp.join(' ')}"/>`
    })
    return this.define(
      id,
      `<filter id="${id}" color-interpolation-filters="sRGB">${soft ? blur : ''}<feColorMatrix values=".3 .59 .11 0 0 .3 .59 .11 0 0 .3 .59 .11 0 0 0 0 0 1 0"/><feComponentTransfer>${channels.join('')}</feComponentTransfer></filter>`,
    )
  }

  #smooth(): string {
    return this.define('soft', `<filter id="soft">${blur}</filter>`)
  }

  /** Without `preserveAspectRatio` it wouldn't stretch, as photos do. */
  toString(): string {
    return `<svg xmlns="http://www.w3.org/2000/svg" preserveAspectRatio="none" viewBox="0 0 ${this.width} ${this.height}" width="${this.width}" height="${this.height}"><defs>${[...this.#defs.values()].join('')}</defs>${this.#body.join('')}</svg>`
  }
}

function stopList(stops: [number, string, number?][]): string {
  return stops
    .map(
      ([offset, colour, opacity = 1]) =>
        `<stop offset="${offset}" stop-color="${colour}"${opacity < 1 ? ` stop-opacity="${opacity}"` : ''}/>`,
    )
    .join('')
}

function round(value: number): number {
  return Math.round(value * 1000) / 1000
}
