import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { usePagedList } from '@/models/tools/usePagedList'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { PagedItems } from '@/kit/list/PagedItems'
import { Page } from '@/kit/page/Page'
import { ProductCard } from '@/widgets/product/ProductCard'
import { DraftCard } from './DraftCard'
import { OwnerPage } from './OwnerPage'

/** The products of the owner's store, those that wait to be published among them. */
export default observer(function ProductSellScreen() {
  return <OwnerPage title={S.myProducts}>{() => <OwnProducts />}</OwnerPage>
})

const OwnProducts = observer(function OwnProducts() {
  const { user } = useModels()
  const navigator = useNavigator()
  const list = usePagedList((page) => Services.getOwnProducts(user.user?.cookie ?? '', { page }))
  const create = async () => {
    await navigator.pushNamed('/create-product')
    // The new product stands at the top.
    await list.open()
  }
  return (
    <Page
      title={S.myProducts}
      padded
      onRefresh={list.refresh}
      corner={
        <Button icon="plus" onClick={() => void create()}>
          {S.createProduct}
        </Button>
      }
    >
      <PagedItems
        list={list}
        layout="grid"
        itemWidth={230}
        placeholder={<ProductCard item={placeholder} />}
        empty={<Empty icon="box" title={S.myProductsEmpty} />}
      >
        {(item) => (item.isDraft ? <DraftCard item={item} /> : <ProductCard item={item} />)}
      </PagedItems>
    </Page>
  )
})

const placeholder = Product.empty('0')
