import type { CategoriesProps } from './categories'
import { CategoryProducts } from './CategoryProducts'
import { SideMenu } from './SideMenu'

/** The names of the categories at the top, beside the products of the chosen one. */
export function SideMenuCategories({ categories }: CategoriesProps) {
  return (
    <SideMenu categories={categories}>
      {({ id }) => <CategoryProducts key={id} category={id} layout="list" />}
    </SideMenu>
  )
}
