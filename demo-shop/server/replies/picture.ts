import { dates } from '../dates.ts'

interface PictureOf {
  id: number
  name: string
  origin: string
  date: Date
  timeZone: string
}

/** A picture of the media library. The path may stand on the shop itself or be a whole address. */
export function picture(path: string, { id, name, origin, date, timeZone }: PictureOf) {
  return {
    id,
    ...dates('date_created', date, timeZone),
    ...dates('date_modified', date, timeZone),
    src: new URL(path, origin).href,
    name,
    alt: name,
  }
}
