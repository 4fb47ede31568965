import { observer } from 'mobx-react-lite'
import { useContext, useRef } from 'react'
import { SlidingSheet } from '@/kit/overlays/SlidingSheet'
import { Page } from '@/kit/page/Page'
import { DetailBar } from './DetailBar'
import { ProductGallery, type GalleryHandle } from './gallery/ProductGallery'
import styles from './PictureLayout.module.css'
import { ProductDescription } from './ProductDescription'
import type { DetailLayoutProps } from './ProductDetailScreen'
import { ProductTitle } from './ProductTitle'
import { PurchaseBar } from './PurchaseBar'
import { PurchaseBlock } from './PurchaseBlock'
import { RelatedProduct } from './RelatedProduct'
import { ShowsAll } from './ShowsAll'

/** The pictures fill the screen, and everything else stands on a sheet that slides over them. */
export function HalfSizeLayout(props: DetailLayoutProps) {
  return <PictureLayout {...props} rests={[0.15, 0.5, 0.9]} startAt={1} />
}

/** The pictures fill the screen. Only what there is to choose lies over them, on a small card. */
export function FullSizeLayout(props: DetailLayoutProps) {
  return <PictureLayout {...props} rests={[140, 0.6]} isCard />
}

interface PictureLayoutProps extends DetailLayoutProps {
  rests: readonly number[]
  startAt?: number | undefined
  isCard?: boolean
}

const PictureLayout = observer(function PictureLayout({
  purchase,
  product,
  picture,
  rests,
  startAt,
  isCard,
}: PictureLayoutProps) {
  const edge = useRef<HTMLDivElement>(null)
  const title = useRef<HTMLDivElement>(null)
  const gallery = useRef<GalleryHandle>(null)
  const showsAll = useContext(ShowsAll)
  return (
    <Page
      ownScroller
      bar={<DetailBar product={product} gallery={gallery} edge={edge} title={title} isWide={false} />}
      footer={showsAll && purchase.offer !== 'pages' ? <PurchaseBar purchase={purchase} /> : undefined}
    >
      <SlidingSheet
        behind={
          <ProductGallery
            ref={gallery}
            purchase={purchase}
            product={product}
            picture={picture}
            place="behind"
          />
        }
        rests={rests}
        startAt={startAt}
        glass
        className={isCard ? styles.card : styles.sheet}
      >
        <div ref={edge} />
        <div ref={title}>
          <ProductTitle purchase={purchase} product={product} />
        </div>
        {showsAll && (
          <div className={styles.details}>
            <PurchaseBlock purchase={purchase} product={product} />
            {!isCard && (
              <>
                <ProductDescription product={product} />
                <div className={styles.related}>
                  <RelatedProduct product={product} />
                </div>
              </>
            )}
          </div>
        )}
      </SlidingSheet>
    </Page>
  )
})
