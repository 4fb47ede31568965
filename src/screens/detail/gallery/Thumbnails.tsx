/*
 * Draws the gallery's pages as a row of small pictures and scrolls the shown one towards the
 * middle. The row keeps no choice of its own: `shown` comes from the parent, a press on a
 * thumbnail goes back through `onShow` or `onEnlarge` with the index of its page, and the
 * scrolling follows once `shown` has changed.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { S } from '@/messages/S'
import { classes } from '@/kit/classes'
import { Picture } from '@/kit/Picture'
import { useLongPress } from '@/kit/useLongPress'
import type { GalleryPage } from './ProductGallery'
import styles from './Thumbnails.module.css'

interface ThumbnailsProps {
  pages: readonly GalleryPage[]
  /** Index of the page that the gallery shows. */
  shown: number
  onShow: (index: number) => void
  /** Opens a page over the whole screen. */
  onEnlarge: (index: number) => void
  isOverlapping: boolean
}

export const Thumbnails = observer(function Thumbnails({
  pages,
  shown,
  onShow,
  onEnlarge,
  isOverlapping,
}: ThumbnailsProps) {
  const row = useRef<HTMLDivElement>(null)

  useEffect(() => {
    // Relies on the thumbnails being the row's direct children in the order of `pages`; another
    // element before them would shift the index. An index without a child scrolls nothing.
    const thumbnail = row.current?.children[shown]
    if (!row.current || !(thumbnail instanceof HTMLElement)) return
    const { offsetLeft, offsetWidth } = thumbnail
    // A thumbnail 60 wide at 300, in a row 200 wide, gives 300 + 30 - 100 = 230. The browser
    // clamps the value, so the first and last ones stay at the edges.
    row.current.scrollTo({ left: offsetLeft + offsetWidth / 2 - row.current.clientWidth / 2 })
  }, [shown])

  return (
    // Keyboards and screen readers have the pictures themselves.
    <div ref={row} className={classes(styles.row, isOverlapping && styles.overlapping)} aria-hidden="true">
      {pages.map((page, index) => (
        <Thumbnail
          key={page.film ?? page.src}
          page={page}
          number={index + 1}
          isShown={index === shown}
          onShow={() => onShow(index)}
          onEnlarge={() => onEnlarge(index)}
        />
      ))}
    </div>
  )
})

interface ThumbnailProps {
  page: GalleryPage
  number: number
  isShown: boolean
  onShow: () => void
  onEnlarge: () => void
}

/** A tap shows the picture on the page, a double tap or a long press over the whole screen. */
const Thumbnail = observer(function Thumbnail({
  page: { src, film },
  number,
  isShown,
  onShow,
  onEnlarge,
}: ThumbnailProps) {
  // A film is never enlarged from here: a long press on it does the same as a tap.
  const taps = useLongPress({ onTap: onShow, onLongPress: film ? onShow : onEnlarge })
  return (
    <button
      type="button"
      tabIndex={-1}
      className={styles.thumbnail}
      aria-label={film ? S.video : String(number)}
      aria-current={isShown || undefined}
      {...taps}
    >
      <Picture src={src} alt="" size="small" video={film !== undefined} height="100%" />
    </button>
  )
})
