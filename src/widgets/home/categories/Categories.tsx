import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { CategoryIcons } from './CategoryIcons'
import { CategoryImages } from './CategoryImages'
import type { CategoriesProps } from './readCategories'

/** Ways into the shop's categories. */
export const Categories = observer(function Categories({ icons, images }: CategoriesProps) {
  const { categories, loaded } = useModels().category
  // A category that the shop no longer has would be an empty tile, unless it has a name or a picture of its own.
  const isShown = (item: { category: string; name?: string; image?: string }) =>
    !loaded.value || categories.has(item.category) || Boolean(item.name || item.image)
  if (icons) return <CategoryIcons {...icons} items={icons.items.filter(isShown)} />
  return images && <CategoryImages {...images} items={images.items.filter(isShown)} />
})
