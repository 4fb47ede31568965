import {
  drawBanner,
  drawCategory,
  drawHeader,
  drawIcon,
  drawPerson,
  drawSlide,
  drawStore,
  drawStory,
  drawTileBanner,
} from './gallery.ts'
import { objects } from './objects.ts'
import { entry, uploads } from './paths.ts'
import { drawSwatch, patterns } from './patterns.ts'
import { drawProduct } from './studio.ts'
import { dyes, tones } from './tones.ts'

/** Who draws the pictures of a folder, by the name of the file. */
const artists: Record<string, (name: string) => string | undefined> = {
  products: (name) => {
    const [object = '', colour = '', tone = '', view = '', ...props] = name.split('_')
    const dye = colour === 'plain' ? undefined : colour
    const known =
      [object, ...props].every((thing) => entry(objects, thing)) &&
      (dye === undefined || entry(dyes, dye) || entry(patterns, dye)) &&
      entry(tones, tone)
    return known ? drawProduct({ object, dye, tone, view, props }) : undefined
  },
  patterns: drawSwatch,
  banners: drawBanner,
  slides: drawSlide,
  tiles: drawTileBanner,
  blog: drawHeader,
  stories: drawStory,
  categories: drawCategory,
  icons: drawIcon,
  stores: drawStore,
  people: drawPerson,
}

/** The SVG picture at a path of the shop, or nothing when there is no such picture. It never changes. */
export function drawPicture(path: string): string | undefined {
  const [, folder = '', name = ''] =
    new RegExp(`^/*${uploads.slice(1)}([a-z]+)/([a-z0-9_-]+)\\.svg$`).exec(path) ?? []
  return entry(artists, folder)?.(name)
}
