import { learnPictureSizes, pictureSizes } from '@/common/tools/pictureSizes'
import { filledText, record } from '@/common/tools/read'
import type { StoredField } from '@/common/tools/storedFields'

/** The address of a picture. WooCommerce sends one with the id 0 in the place of a missing one: the app has its own. */
export function readShopPicture(image: unknown): string | undefined {
  const { id, src } = record(image)
  learnPictureSizes(image)
  return id === 0 ? undefined : (filledText(image) ?? filledText(src))
}

/** A picture on the device, with the sizes in which the shop has it. */
export function pictureAt(key: string): StoredField<string | undefined> {
  return { key, read: readShopPicture, write: (src) => src && { src, srcset: pictureSizes(src) } }
}
