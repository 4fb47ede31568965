import { observer } from 'mobx-react-lite'
import type { ComponentType, ReactNode } from 'react'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Empty } from '@/kit/Empty'
import { IconButton } from '@/kit/IconButton'
import { LoadedView } from '@/kit/loading/LoadedView'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { Skeleton } from '@/kit/Skeleton'
import { CardCategories } from '@/widgets/category/CardCategories'
import type { CategoriesProps } from '@/widgets/category/categories'
import { ColumnCategories } from '@/widgets/category/ColumnCategories'
import { GridCategory } from '@/widgets/category/GridCategory'
import { HorizonMenu } from '@/widgets/category/HorizonMenu'
import { SideMenuCategories } from '@/widgets/category/SideMenuCategories'
import { SideMenuSubCategories } from '@/widgets/category/SideMenuSubCategories'
import { SubCategories } from '@/widgets/category/SubCategories'
import styles from './CategoriesScreen.module.css'
import type { CategoriesScreenProps } from './readCategoryTab'

interface Layout {
  View: ComponentType<CategoriesProps>
  /** What scrolls: each part by itself, the page below its bar, or all of it with the bar. */
  scrolls: 'parts' | 'page' | 'all'
}

const layouts: Partial<Record<string, Layout>> = {
  card: { View: CardCategories, scrolls: 'all' },
  column: { View: ColumnCategories, scrolls: 'page' },
  grid: { View: GridCategory, scrolls: 'page' },
  subCategories: { View: SubCategories, scrolls: 'parts' },
  sideMenu: { View: SideMenuCategories, scrolls: 'parts' },
  sideMenuWithSub: { View: SideMenuSubCategories, scrolls: 'parts' },
}
const menu: Layout = { View: HorizonMenu, scrolls: 'all' }

/** The shop's categories, in the layout that its owner has chosen. */
export default observer(function CategoriesScreen({
  layout = '',
  parentCategoryId,
  showSearch = true,
  bar: otherBar,
}: CategoriesScreenProps & { bar?: ReactNode }) {
  const { categories, categoryList, loaded, refresh } = useModels().category
  const navigator = useNavigator()
  const parent = categories.get(parentCategoryId ?? '')
  // The name of a category comes with the list.
  const title = parentCategoryId && !categoryList ? '' : (parent?.name ?? S.categories)
  const { View, scrolls } = layouts[layout] ?? menu

  const bar =
    otherBar !== undefined ? (
      otherBar
    ) : (
      <AppBar
        title={title}
        end={
          showSearch && (
            <IconButton
              icon="search"
              label={S.search}
              onClick={() => void navigator.pushNamed('/category-search', {}, { style: 'fade' })}
            />
          )
        }
      />
    )
  if (!categoryList?.length)
    return (
      <Page bar={bar}>
        <LoadedView of={loaded} placeholder={<CategoriesSkeleton />}>
          {() => <Empty icon="grid" title={S.dataEmpty} />}
        </LoadedView>
      </Page>
    )
  if (scrolls === 'parts')
    return (
      <Page bar={bar} ownScroller>
        <div className={styles.parts}>
          <View categories={categoryList} parent={parent} />
        </div>
      </Page>
    )
  return (
    <Page bar={bar} barScrolls={scrolls === 'all'} onRefresh={refresh}>
      <View categories={categoryList} parent={parent} />
    </Page>
  )
})

function CategoriesSkeleton() {
  return (
    <div className={styles.skeleton}>
      {Array.from({ length: 5 }, (_, i) => (
        <Skeleton key={i} ratio={0.35} radius="var(--radius-m)" />
      ))}
    </div>
  )
}
