import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { Config } from '@/common/config'
import { isShownIn } from '@/entities/isShownIn'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { PagedList } from '@/models/tools/PagedList'
import { useModels } from '@/models/useModels'
import { PagedItems } from '@/kit/list/PagedItems'
import { PinterestCard } from '@/widgets/product/PinterestCard'
import { ProductList } from '@/widgets/product/ProductList'
import { SimpleListView } from '@/widgets/product/SimpleListView'
import { useSeeAll } from '../products/useSeeAll'
import { TitledSection } from '../TitledSection'
import styles from './EndlessProducts.module.css'
import type { VerticalProps } from './readVertical'

/** How many products come at once. All pages need the same size, or some products would be left out. */
const PAGE_SIZE = 10

/** The products of a section, page by page. */
export const EndlessProducts = observer(function EndlessProducts({ section, showOnlyImage }: VerticalProps) {
  const { app } = useModels()
  const list = useMemo(() => {
    const load = (_: void, page: number) =>
      Services.fetchProductsLayout({
        config: { ...section, limit: section.limit ?? PAGE_SIZE, page },
        lang: app.langCode,
      })
    return new PagedList<Product>({ load, isShown: isShownIn('catalog') })
  }, [section, app])
  const seeAll = useSeeAll(section)
  if (list.isEmpty) return null
  return (
    <TitledSection
      title={section.name}
      padded
      onSeeAll={section.name && !Config.isListingType ? seeAll : undefined}
    >
      <div className={section.layout === 'list' ? styles.rows : undefined}>
        <Products section={section} showOnlyImage={showOnlyImage} list={list} />
      </div>
    </TitledSection>
  )
})

const placeholder = Product.empty('0')

function Products({ section, showOnlyImage, list }: VerticalProps & { list: PagedList<Product> }) {
  const { layout } = section
  if (layout === 'pinterest')
    return (
      <PagedItems
        list={list}
        layout="masonry"
        itemWidth={220}
        quietEnd
        empty={null}
        placeholder={<PinterestCard item={placeholder} />}
      >
        {(item) => <PinterestCard item={item} showOnlyImage={showOnlyImage} />}
      </PagedItems>
    )
  if (layout === 'list')
    return (
      <PagedItems
        list={list}
        layout="grid"
        columns={1}
        itemWidth={340}
        quietEnd
        empty={null}
        placeholder={<SimpleListView item={placeholder} />}
      >
        {(item) => <SimpleListView item={item} type="BackgroundColor" />}
      </PagedItems>
    )
  return <ProductList list={list} layout={layout} ratioProductImage={1.2} quietEnd />
}
