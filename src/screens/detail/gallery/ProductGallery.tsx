import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState, type Ref } from 'react'
import { productDetailSettings } from '@/common/config'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { SharedPicture } from '@/routes'
import { classes } from '@/kit/classes'
import { Icon } from '@/kit/Icon'
import { usePageShown } from '@/kit/PageShown'
import { Picture } from '@/kit/Picture'
import { showImageGallery } from '@/kit/showImageGallery'
import { FeatureVideoPlayer } from './FeatureVideoPlayer'
import styles from './ProductGallery.module.css'
import { Thumbnails } from './Thumbnails'

export interface GalleryPage {
  /** Absent for a product without a picture. */
  src: string | undefined
  /** The address of a film that has this picture as its cover. */
  film?: string
}

interface ProductGalleryProps {
  purchase: PurchaseModel
  product: Product
  picture?: string | undefined
  /** Stands beside the words and stays while they scroll. */
  isWide: boolean
  /** Else the first picture alone, and room for the thumbnails. */
  showsAll: boolean
  /** Is put where the pictures end. */
  edge: Ref<HTMLDivElement>
}

/** The product's pictures and film side by side, one at a time. */
export const ProductGallery = observer(function ProductGallery({
  purchase,
  product,
  picture,
  isWide,
  showsAll,
  edge,
}: ProductGalleryProps) {
  const { app } = useModels()
  const row = useRef<HTMLDivElement>(null)
  const [shown, setShown] = useState(0)
  const [isPlaying, setPlaying] = useState(false)
  const isPageShown = usePageShown()
  const { chosenPicture } = purchase
  const isExtra = chosenPicture !== undefined && !product.images.includes(chosenPicture)
  // Some shops show a picture in the gallery once more.
  const images = [...new Set(isExtra ? [chosenPicture, ...product.images] : product.images)]
  const [first, ...others] = images
  const film = product.videoUrl
  const pages: GalleryPage[] = [
    { src: first },
    ...(film ? [{ src: first, film }] : []),
    ...others.map((src) => ({ src })),
  ]

  const hasThumbnails =
    pages.length > 1 && product.images.length >= productDetailSettings.showThumbnailAtLeast

  const show = (index: number) => {
    // A row that runs to the left counts below zero.
    const way = document.dir === 'rtl' ? -1 : 1
    row.current?.scrollTo({ left: index * row.current.clientWidth * way })
  }

  const open = (index: number) => {
    show(index)
    if (pages[index]?.film) setPlaying(true)
  }

  const follow = (index: number) => {
    if (index === shown) return
    setShown(index)
    // The film stops when another page takes its place.
    if (pages[shown]?.film) setPlaying(false)
  }
  // Else the film of a covered page would go on to be heard.
  if (isPlaying && !isPageShown) setPlaying(false)

  const showChosen = useEffectEvent(() => show(pages.findIndex(({ src }) => src === chosenPicture)))
  useEffect(() => {
    if (chosenPicture) showChosen()
  }, [chosenPicture])

  return (
    <div
      className={isWide ? styles.beside : styles.above}
      style={{ '--least': productDetailSettings.height, '--ratio': app.ratioProductImage }}
    >
      <div
        ref={row}
        className={classes(styles.pages, !first && product.name && styles.none)}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) =>
          follow(Math.round(Math.abs(scrollLeft) / clientWidth))
        }
      >
        {(showsAll ? pages : pages.slice(0, 1)).map((page, index) =>
          page.film ? (
            <FeatureVideoPlayer
              key="film"
              url={page.film}
              poster={page.src}
              isPlaying={isPlaying}
              onPlay={() => setPlaying(true)}
            />
          ) : (
            <SharedPicture key={page.src ?? ''} name={index === 0 ? picture : undefined}>
              <button
                type="button"
                className={styles.page}
                aria-label={S.showGallery}
                disabled={!page.src}
                onClick={() => void showImageGallery(images, images.indexOf(page.src ?? ''))}
              >
                {page.src || !product.name ? (
                  // Made anew for a place of another form, which cuts off something else.
                  <Picture
                    key={String(isWide)}
                    src={page.src}
                    alt={product.name}
                    eager={index === 0}
                    height="100%"
                    fit="whole"
                  />
                ) : (
                  <Icon name="image" size={48} />
                )}
              </button>
            </SharedPicture>
          ),
        )}
      </div>
      <div ref={edge} />
      {(hasThumbnails || !product.name) && (
        <Thumbnails
          pages={showsAll && hasThumbnails ? pages : []}
          shown={shown}
          onShow={open}
          isOverlapping={!isWide}
        />
      )}
    </div>
  )
})
