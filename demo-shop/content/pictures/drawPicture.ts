import {
  drawBanner,
  drawCategory,
  drawHeader,
  drawIcon,
  drawPerson,
  drawStore,
  drawStory,
} from './gallery.ts'
import { drawSwatch } from './patterns.ts'
import { uploads } from './paths.ts'
import { objects } from './objects.ts'
import { drawProduct } from './studio.ts'
import { tones } from './tones.ts'

/** Who draws the pictures of a folder, by the name of the file. */
const artists: Record<string, (name: string) => string | undefined> = {
  products: (name) => {
    const [object = '', dye, tone = '', view = '', ...props] = name.split('_')
    if (!(object in objects && tone in tones)) return undefined
    return drawProduct({ object, dye: dye === 'plain' ? undefined : dye, tone, view, props })
  },
  patterns: drawSwatch,
  banners: drawBanner,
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
  return Object.hasOwn(artists, folder) ? artists[folder]?.(name) : undefined
}
