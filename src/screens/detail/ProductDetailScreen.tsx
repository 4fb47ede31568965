import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { productDetailSettings } from '@/common/config'
import { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { useSignOut } from '@/models/useSignOut'
import { useAfterFirstLayout, useFirstFrame, type Routes } from '@/routes'
import { LoadedView } from '@/kit/loading/LoadedView'
import { useRenewal } from '@/kit/page/useRenewal'
import { useAds } from '@/kit/useAds'
import { Gone } from '@/widgets/Gone'
import { useSaleEnd } from '@/widgets/product/useSaleEnd'
import { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { FullSizeLayout, HalfSizeLayout } from './PictureLayout'
import { ShowsAll } from './ShowsAll'
import { SimpleLayout } from './SimpleLayout'

export interface DetailLayoutProps {
  purchase: PurchaseModel
  product: Product
  /** The transition name of the picture that moves here from the product card. */
  picture: string | undefined
}

/** Any other name means the simple layout. */
const layouts = new Map([
  ['halfSizeImageType', HalfSizeLayout],
  ['fullSizeImageType', FullSizeLayout],
])

/** The page of one product. It opens with what the card already knew, while the shop sends the rest. */
export default observer(function ProductDetailScreen({
  id,
  product: known,
  picture,
}: Routes['/product-detail']) {
  const models = useModels()
  const [purchase] = useState(() => new PurchaseModel({ id, known }, models))
  const hasShown = useFirstFrame()
  useAfterFirstLayout(() => {
    void purchase.load()
    when(
      () => purchase.product !== undefined,
      () => {
        models.recent.addRecentProduct(purchase.product!)
        models.wishList.renew(purchase.product!)
      },
    )
  })
  const renew = () => void purchase.load()
  useRenewal(renew)
  useSaleEnd(purchase.priced, renew)
  // What was typed, such as an engraving.
  useSignOut(() => purchase.chooseAddons({}))
  useAds()

  const { ProductDetail: name = productDetailSettings.layout } = models.app.layout.appConfig?.Setting ?? {}
  const Layout = layouts.get(name) ?? SimpleLayout
  const page = (
    <ShowsAll value={hasShown}>
      <Layout purchase={purchase} product={purchase.product ?? Product.empty(id)} picture={picture} />
    </ShowsAll>
  )
  return (
    <LoadedView
      of={purchase.detail}
      isPage
      isKnown={known !== undefined}
      placeholder={page}
      gone={<Gone icon="package" />}
    >
      {() => page}
    </LoadedView>
  )
})
