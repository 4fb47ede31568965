import { observer } from 'mobx-react-lite'
import { useContext, useRef } from 'react'
import { Config, productDetailSettings, smartChatSettings } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { classes } from '@/kit/classes'
import { Page } from '@/kit/page/Page'
import { ExpandingBottomSheet } from '@/widgets/cart/ExpandingBottomSheet'
import { SmartChat } from '@/widgets/contact/SmartChat'
import { DetailBar } from './DetailBar'
import { ProductGallery, type GalleryHandle } from './gallery/ProductGallery'
import { ProductDescription } from './ProductDescription'
import type { DetailLayoutProps } from './ProductDetailScreen'
import { ProductDetailCategories, ProductTag } from './ProductLinks'
import { ProductTitle } from './ProductTitle'
import { PurchaseBar } from './PurchaseBar'
import { PurchaseBlock } from './PurchaseBlock'
import { RelatedProduct } from './RelatedProduct'
import { ShowsAll } from './ShowsAll'
import styles from './SimpleLayout.module.css'
import { VendorInfo } from './VendorInfo'

/** The pictures on top, and everything else on a sheet that scrolls over them. Large screens show both side by side. */
export const SimpleLayout = observer(function SimpleLayout({
  purchase,
  product,
  picture,
}: DetailLayoutProps) {
  const edge = useRef<HTMLDivElement>(null)
  const title = useRef<HTMLDivElement>(null)
  const gallery = useRef<GalleryHandle>(null)
  const isWide = isBigScreen()
  const showsAll = useContext(ShowsAll)
  const bar = purchase.offer === 'pages' ? undefined : <PurchaseBar purchase={purchase} />
  const corner = (
    <>
      <ExpandingBottomSheet />
      {/* On a marketplace the vendor answers, from the store's page. */}
      {smartChatSettings.EnableSmartChat && !Config.isVendorType && <SmartChat />}
    </>
  )
  return (
    <Page
      bar={
        <DetailBar
          product={product}
          gallery={gallery}
          edge={edge}
          title={title}
          isWide={isWide}
          cartFloats={!isWide}
        />
      }
      footer={isWide || !showsAll ? undefined : bar}
      corner={isWide || !showsAll ? undefined : corner}
    >
      <div className={classes(isWide && styles.wide, productDetailSettings.safeArea && styles.safe)}>
        <ProductGallery
          ref={gallery}
          purchase={purchase}
          product={product}
          picture={picture}
          place={isWide ? 'beside' : 'above'}
          edge={edge}
        />
        <div className={styles.sheet}>
          <div ref={title}>
            <ProductTitle purchase={purchase} product={product} />
          </div>
          {showsAll && (
            <>
              <PurchaseBlock purchase={purchase} product={product} />
              {isWide && bar && <div className={styles.bar}>{bar}</div>}
              <VendorInfo product={product} />
              <ProductDescription product={product} />
              {productDetailSettings.showProductCategories && <ProductDetailCategories product={product} />}
              {productDetailSettings.showProductTags && <ProductTag product={product} />}
            </>
          )}
        </div>
      </div>
      {showsAll && <RelatedProduct product={product} />}
    </Page>
  )
})
