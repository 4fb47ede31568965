import { observer } from 'mobx-react-lite'
import {
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type Ref,
} from 'react'
import { productDetailSettings } from '@/common/config'
import { pictureRatio } from '@/common/tools/pictureSizes'
import { textDirection } from '@/messages/locale'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { SharedPicture } from '@/routes'
import { classes } from '@/kit/classes'
import { showImageGallery } from '@/kit/gallery/showImageGallery'
import { Icon } from '@/kit/Icon'
import { usePageShown } from '@/kit/page/PageShown'
import { Picture } from '@/kit/Picture'
import { PictureHaze } from '@/kit/PictureHaze'
import { FeatureVideoPlayer } from '@/widgets/FeatureVideoPlayer'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { ShowsAll } from '@/screens/detail/ShowsAll'
import styles from './ProductGallery.module.css'
import { Thumbnails } from './Thumbnails'

export interface GalleryPage {
  /** Undefined for a product without a picture. */
  src: string | undefined
  /** The address of a video, if this page is one; the picture is its poster. */
  film?: string
}

/** What the page's menu does with the gallery. */
export interface GalleryHandle {
  /** Shows the picture that is visible over the whole screen. */
  enlarge: () => void
}

interface ProductGalleryProps {
  purchase: PurchaseModel
  product: Product
  picture?: string | undefined
  /** Where the texts have it. "behind" fills the area that a sheet slides over; the others don't cover it. */
  place: 'above' | 'beside' | 'behind'
  /** Gets an element at the lower end of the pictures. */
  edge?: Ref<HTMLDivElement>
  ref: Ref<GalleryHandle>
}

/** A carousel of the product's pictures and its video. */
export const ProductGallery = observer(function ProductGallery({
  purchase,
  product,
  picture,
  place,
  edge,
  ref,
}: ProductGalleryProps) {
  const { app } = useModels()
  const showsAll = useContext(ShowsAll)
  const row = useRef<HTMLDivElement>(null)
  const [shown, setShown] = useState(0)
  const [isPlaying, setPlaying] = useState(false)
  const isPageShown = usePageShown()
  const { chosenPicture } = purchase
  const isExtra = chosenPicture !== undefined && !product.images.includes(chosenPicture)
  // Some shops list the main picture in the gallery again.
  const images = [...new Set(isExtra ? [chosenPicture, ...product.images] : product.images)]
  const [first, ...others] = images
  // Above the texts the place has the form of the first picture. Known from its card, it moves nothing when it comes.
  const [, setArrived] = useState(false)
  const usual = app.layout.ratioProductImage
  const own = pictureRatio(first) ?? usual
  // The sides of a small copy are whole pixels, and its form a little off.
  const isLow = place === 'above' && own < 0.98 * usual
  const ratio = isLow ? own : usual
  const film = product.videoUrl
  const pages: GalleryPage[] = [
    { src: first },
    ...(film ? [{ src: first, film }] : []),
    ...others.map((src) => ({ src })),
  ]

  const hasThumbnails =
    pages.length > 1 && product.images.length >= productDetailSettings.showThumbnailAtLeast

  const show = (index: number, behavior: ScrollBehavior = 'auto') => {
    // In right-to-left languages `scrollLeft` is negative.
    const way = textDirection() === 'rtl' ? -1 : 1
    row.current?.scrollTo({ left: index * row.current.clientWidth * way, behavior })
  }

  const nameOf = (src = '') =>
    images.length > 1 ? `${product.name}, ${images.indexOf(src) + 1} / ${images.length}` : product.name
  const enlarge = (src: string | undefined) =>
    void showImageGallery(images, {
      name: product.name,
      openIndex: images.indexOf(src ?? ''),
      onEnd: (last) =>
        show(
          pages.findIndex((page) => page.src === images[last] && !page.film),
          'instant',
        ),
    })

  useImperativeHandle(ref, () => ({ enlarge: () => enlarge(pages[shown]?.src) }))

  const open = (index: number) => {
    show(index)
    if (pages[index]?.film) setPlaying(true)
  }

  const follow = (index: number) => {
    // Also for the page that shows: a turned phone may have named another one a moment ago.
    setShown(index)
    // The video stops when the shopper swipes on.
    if (index !== shown && pages[shown]?.film) setPlaying(false)
  }
  // A covered page stays mounted, and its video would play on.
  if (isPlaying && !isPageShown) setPlaying(false)

  // WebKit moves the row to another page when pages are added.
  const stay = useEffectEvent(() => {
    if (row.current && pageAt(row.current) !== shown) show(shown, 'instant')
  })
  useLayoutEffect(() => stay(), [pages.length, showsAll])
  // So do all browsers when the phone is turned.
  useEffect(() => {
    const sizes = new ResizeObserver(() => stay())
    if (row.current) sizes.observe(row.current)
    return () => sizes.disconnect()
  }, [])

  const showChosen = useEffectEvent(() => show(pages.findIndex(({ src }) => src === chosenPicture)))
  useEffect(() => {
    if (chosenPicture) showChosen()
  }, [chosenPicture])

  return (
    <div
      className={styles[place]}
      style={{ '--least': productDetailSettings.height, '--ratio': ratio }}
      data-low={isLow ? '' : undefined}
    >
      {place === 'behind' && first && <PictureHaze src={first} />}
      <div
        ref={row}
        className={classes(styles.pages, !first && product.name && styles.none)}
        onScroll={({ currentTarget }) => follow(pageAt(currentTarget))}
      >
        {(showsAll ? pages : pages.slice(0, 1)).map((page, index) =>
          page.film ? (
            <FeatureVideoPlayer
              key="film"
              url={page.film}
              poster={page.src}
              className={isPlaying ? styles.film : styles.page}
              isPlaying={isPlaying}
              onPlay={() => setPlaying(true)}
            />
          ) : (
            <SharedPicture key={page.src ?? ''} name={index === 0 ? picture : undefined}>
              <button
                type="button"
                className={styles.page}
                aria-label={`${S.showGallery}: ${nameOf(page.src)}`}
                disabled={!page.src}
                onClick={() => enlarge(page.src)}
              >
                {page.src || !product.name ? (
                  <Picture
                    src={page.src}
                    alt={product.name}
                    eager={index === 0}
                    height="100%"
                    fit="whole"
                    onShow={index === 0 ? () => setArrived(true) : undefined}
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
      {place === 'behind' ? (
        <div className={styles.dots} data-drawn>
          {pages.length > 1 &&
            pages.map(({ src, film }, index) => (
              <i key={film ?? src} aria-current={index === shown || undefined} />
            ))}
        </div>
      ) : (
        (hasThumbnails || !product.name) && (
          <Thumbnails
            pages={showsAll && hasThumbnails ? pages : []}
            shown={shown}
            onShow={open}
            onEnlarge={(index) => enlarge(pages[index]?.src)}
            isOverlapping={place === 'above'}
          />
        )
      )}
    </div>
  )
})

function pageAt({ scrollLeft, clientWidth }: Element): number {
  return Math.round(Math.abs(scrollLeft) / clientWidth)
}
