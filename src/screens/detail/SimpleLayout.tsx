import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { adInit } from '@/common/adInit'
import { productDetailSettings } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { Product } from '@/entities/Product'
import { useFirstFrame } from '@/routes'
import { classes } from '@/kit/classes'
import { Page } from '@/kit/Page'
import { usePageShown } from '@/kit/PageShown'
import { DetailBar } from './DetailBar'
import { ProductGallery } from './gallery/ProductGallery'
import { ProductDescription } from './ProductDescription'
import { ProductDetailCategories, ProductTag } from './ProductLinks'
import { ProductTitle } from './ProductTitle'
import { ProductVariant } from './ProductVariant'
import { PurchaseBar } from './PurchaseBar'
import { RelatedProduct } from './RelatedProduct'
import styles from './SimpleLayout.module.css'

interface SimpleLayoutProps {
  purchase: PurchaseModel
  /** The transition name of the picture that moves here from the product card. */
  picture?: string | undefined
}

/** The pictures on top, and everything else on a sheet that scrolls over them. Large screens show both side by side. */
export const SimpleLayout = observer(function SimpleLayout({ purchase, picture }: SimpleLayoutProps) {
  const product = purchase.product ?? Product.empty(purchase.id)
  const edge = useRef<HTMLDivElement>(null)
  const title = useRef<HTMLDivElement>(null)
  const isWide = isBigScreen()
  // The first frame draws only picture, name and price, so that the page opens fast.
  const showsAll = useFirstFrame()
  const isShown = usePageShown()
  useEffect(() => (isShown ? adInit() : undefined), [isShown])
  const bar = <PurchaseBar purchase={purchase} />
  return (
    <Page
      bar={<DetailBar product={product} edge={edge} title={title} isWide={isWide} showsAll={showsAll} />}
      footer={isWide || !showsAll ? undefined : bar}
    >
      <div className={classes(isWide && styles.wide, productDetailSettings.safeArea && styles.safe)}>
        <ProductGallery
          purchase={purchase}
          product={product}
          picture={picture}
          isWide={isWide}
          showsAll={showsAll}
          edge={edge}
        />
        <div className={styles.sheet}>
          <div ref={title}>
            <ProductTitle product={product} variation={purchase.variation} />
          </div>
          {showsAll && (
            <>
              <ProductVariant purchase={purchase} product={product} />
              {isWide && <div className={styles.bar}>{bar}</div>}
              <ProductDescription product={product} />
              {productDetailSettings.showProductCategories && <ProductDetailCategories product={product} />}
              {productDetailSettings.showProductTags && <ProductTag product={product} />}
            </>
          )}
        </div>
      </div>
      {showsAll && !product.isEmptyProduct && <RelatedProduct product={product} />}
    </Page>
  )
})
