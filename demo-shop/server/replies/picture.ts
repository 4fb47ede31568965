import { drawPicture } from '../../content/index.ts'
import { dates } from '../dates.ts'

interface PictureOf {
  id: number
  name: string
  origin: string
  date: Date
  timeZone: string
  /** Only version 2 tells it. */
  position?: number | undefined
}

/** WooCommerce sends it where there is no picture, with the id 0. */
export const placeholder = '/wp-content/uploads/woocommerce-placeholder.png'

/** The height of copies of a width of 450, by the address of the picture. */
const heights = new Map<string, number>()

function heightOf(src: string): number {
  const known = heights.get(src)
  if (known !== undefined) return known
  const [, width, height] =
    /width="(\d+)" height="(\d+)"/.exec(drawPicture(new URL(src).pathname) ?? '') ?? []
  const read = width && height ? Math.round((450 * Number(height)) / Number(width)) : 450
  heights.set(src, read)
  return read
}

/** WordPress makes smaller copies of each picture; `docs/storefront-key.php` has WooCommerce name them everywhere. */
export function copies(src: string) {
  const small = src.replace(/(?=\.\w+$)/, `-450x${heightOf(src)}`)
  return { srcset: `${src} 1600w, ${small} 450w`, sizes: '(max-width: 1600px) 100vw, 1600px' }
}

/** The path of the picture that a smaller copy was made of. */
export function originalOf(path: string): string {
  return path.replace(/-\d+x\d+(?=\.\w+$)/, '')
}

/** A picture of the media library. The path may stand on the shop itself or be a whole address. */
export function picture(path: string, { id, name, origin, date, timeZone, position }: PictureOf) {
  const src = new URL(path, origin).href
  const isMissing = path === placeholder
  const title = isMissing ? 'Placeholder' : name
  return {
    id: isMissing ? 0 : id,
    ...dates('date_created', date, timeZone),
    ...dates('date_modified', date, timeZone),
    src,
    name: title,
    alt: title,
    position,
    ...copies(src),
  }
}
