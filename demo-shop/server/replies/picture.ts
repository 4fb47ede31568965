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

/** A picture of the media library. The path may stand on the shop itself or be a whole address. */
export function picture(path: string, { id, name, origin, date, timeZone, position }: PictureOf) {
  const isMissing = path === placeholder
  const title = isMissing ? 'Placeholder' : name
  return {
    id: isMissing ? 0 : id,
    ...dates('date_created', date, timeZone),
    ...dates('date_modified', date, timeZone),
    src: new URL(path, origin).href,
    name: title,
    alt: title,
    position,
  }
}
