import type { kSize } from './imageAddress'
import { filledText, record } from './read'

/** How wide pictures show, about: the browser chooses among the shop's sizes. */
export const pictureWidths: Record<kSize, string> = { small: '80px', medium: '50vw', large: '100vw' }

/** In which sizes the shop has its pictures, by the address of the original: what stands in `srcset`. */
const known = new Map<string, string>()

/** Learns the sizes of a picture, where a reply of the shop names them. */
export function learnPictureSizes(image: unknown): void {
  const { src, srcset } = record(image)
  const [address, sizes] = [filledText(src), filledText(srcset)]
  if (!address || !sizes) return
  known.set(address, sizes)
  // WordPress names its copies so: "chair-450x563.jpg".
  const [, width, height] = /-(\d+)x(\d+)\.\w+ /.exec(sizes) ?? []
  learnPictureRatio(address, Number(height) / Number(width))
}

export function pictureSizes(address: string | undefined): string | undefined {
  return address === undefined ? undefined : known.get(address)
}

/** Height over width, of pictures that have been shown, and those of which the shop says it. */
const ratios = new Map<string, number>()

export function learnPictureRatio(address: string | undefined, ratio: number): void {
  if (address && Number.isFinite(ratio) && ratio > 0) ratios.set(address, ratio)
}

/** The form of a picture, if it is known before the picture comes: then it moves nothing. */
export function pictureRatio(address: string | undefined): number | undefined {
  return address === undefined ? undefined : ratios.get(address)
}

/** Loads the picture of a product in a list before there is a view for it. */
export function loadPictureAhead(image: unknown): void {
  learnPictureSizes(image)
  const src = filledText(record(image).src)
  const srcset = pictureSizes(src)
  // Without sizes the views may know better which picture to load.
  if (src && srcset) Object.assign(new Image(), { sizes: pictureWidths.medium, srcset, src })
}
