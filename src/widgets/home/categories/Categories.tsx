import { CategoryIcons } from './CategoryIcons'
import { CategoryImages } from './CategoryImages'
import type { CategoriesProps } from './readCategories'

/** Ways into the shop's categories. */
export function Categories({ icons, images }: CategoriesProps) {
  return icons ? <CategoryIcons {...icons} /> : images && <CategoryImages {...images} />
}
