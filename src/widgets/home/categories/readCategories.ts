import type { JsonRecord } from '@/common/tools/read'
import { readCategoryIcons, type CategoryIconsProps } from './readCategoryIcons'
import { readCategoryImages, type CategoryImagesProps } from './readCategoryImages'

export interface CategoriesProps {
  readonly icons?: CategoryIconsProps
  readonly images?: CategoryImagesProps
}

export function readCategories(entry: JsonRecord): CategoriesProps | undefined {
  const images = entry.type === 'image' ? readCategoryImages(entry) : undefined
  const icons = entry.type === 'image' ? undefined : readCategoryIcons(entry)
  return images || icons ? { images, icons } : undefined
}
