import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { isProductGone } from '@/common/http/ShopError'
import { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout, type Routes } from '@/routes'
import { Empty } from '@/kit/Empty'
import { Failure } from '@/kit/Failure'
import { Page } from '@/kit/Page'
import { retryAll, useOnline } from '@/kit/useOnline'
import { SimpleLayout } from './SimpleLayout'

/** The page of one product. It opens with what the card already knew, while the shop sends the rest. */
export default observer(function ProductDetailScreen({
  id,
  product: known,
  picture,
}: Routes['/product-detail']) {
  const models = useModels()
  const [purchase] = useState(() => new PurchaseModel({ id, known }, models))
  useAfterFirstLayout(() => void purchase.load())

  const { error, message, reload } = purchase.detail
  useOnline(() => void (purchase.detail.error !== undefined && reload()))
  if (isProductGone(error)) {
    return (
      <Page title="">
        <Empty icon="package" title={S.notFound} text={S.noPost} />
      </Page>
    )
  }
  if (error !== undefined && !purchase.product) {
    return (
      <Page title="">
        <Failure error={message} onRetry={retryAll} />
      </Page>
    )
  }
  return <SimpleLayout purchase={purchase} picture={picture} />
})
