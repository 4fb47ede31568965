import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { openCategory } from '@/routes'
import { Button } from '@/kit/Button'
import { Page } from '@/kit/page/Page'
import { subCategories, type CategoriesProps } from './categories'
import { CategoryGrid } from './CategoryGrid'
import { CategoryPicture } from './CategoryPicture'
import { SideMenu } from './SideMenu'
import styles from './SideMenuSubCategories.module.css'

/** The names of the categories at the top, beside the picture of the chosen one and those below it. */
export function SideMenuSubCategories({ categories }: CategoriesProps) {
  return (
    <SideMenu categories={categories}>
      {(category) => (
        <Page key={category.id}>
          <GridSubCategory category={category} below={subCategories(categories, category)} />
        </Page>
      )}
    </SideMenu>
  )
}

interface GridSubCategoryProps {
  category: Category
  below: readonly Category[]
}

const GridSubCategory = observer(function GridSubCategory({ category, below }: GridSubCategoryProps) {
  return (
    <div className={styles.side}>
      <button type="button" className={styles.banner} onClick={() => openCategory(category)}>
        <CategoryPicture category={category} ratio={0.42} />
      </button>
      {below.length > 0 ? (
        <CategoryGrid categories={below} />
      ) : (
        <Button look="plain" endIcon="chevron_right" onClick={() => openCategory(category)}>
          {S.seeAll}
        </Button>
      )}
    </div>
  )
})
