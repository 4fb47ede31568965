import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Product } from '@/entities/Product'
import { S } from '@/messages/S'
import { PagedList } from '@/models/tools/PagedList'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Services } from '@/services/Services'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { Page } from '@/kit/Page'
import { ProductList } from '@/widgets/product/ProductList'
import { OwnerPage } from './OwnerPage'

/** The products of the owner's store, those that wait to be published among them. */
export default observer(function ProductSellScreen() {
  return <OwnerPage title={S.myProducts}>{() => <OwnProducts />}</OwnerPage>
})

const OwnProducts = observer(function OwnProducts() {
  const { user } = useModels()
  const navigator = useNavigator()
  const [list] = useState(
    () =>
      new PagedList<Product>({
        load: (_, page) => Services.getOwnProducts(user.user?.cookie ?? '', { page }),
      }),
  )
  const create = async () => {
    await navigator.pushNamed('/create-product')
    await list.refresh()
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
      <ProductList list={list} empty={<Empty icon="box" title={S.myProductsEmpty} />} />
    </Page>
  )
})
