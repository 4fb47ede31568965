import { learnPictureSizes } from '@/common/tools/pictureSizes'
import { filledText, record } from '@/common/tools/read'

/** The address of a picture. WooCommerce sends one with the id 0 in the place of a missing one: the app has its own. */
export function readShopPicture(image: unknown): string | undefined {
  const { id, src } = record(image)
  learnPictureSizes(image)
  return id === 0 ? undefined : filledText(src)
}
