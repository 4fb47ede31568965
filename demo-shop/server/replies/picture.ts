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

/** WordPress makes smaller copies of each picture; `docs/storefront-key.php` has WooCommerce name them everywhere. */
export function copies(src: string) {
  const small = src.replace(/(?=\.\w+$)/, '-450x563')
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
