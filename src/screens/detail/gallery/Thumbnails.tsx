import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { S } from '@/messages/S'
import { classes } from '@/kit/classes'
import { Picture } from '@/kit/Picture'
import type { GalleryPage } from './ProductGallery'
import styles from './Thumbnails.module.css'

interface ThumbnailsProps {
  pages: readonly GalleryPage[]
  /** Index of the page that the gallery shows. */
  shown: number
  onShow: (index: number) => void
  isOverlapping: boolean
}

export const Thumbnails = observer(function Thumbnails({
  pages,
  shown,
  onShow,
  isOverlapping,
}: ThumbnailsProps) {
  const row = useRef<HTMLDivElement>(null)

  useEffect(() => {
    const thumbnail = row.current?.children[shown]
    if (!row.current || !(thumbnail instanceof HTMLElement)) return
    const { offsetLeft, offsetWidth } = thumbnail
    row.current.scrollTo({ left: offsetLeft + offsetWidth / 2 - row.current.clientWidth / 2 })
  }, [shown])

  return (
    <div ref={row} className={classes(styles.row, isOverlapping && styles.overlapping)}>
      {pages.map(({ src, film }, index) => (
        <button
          type="button"
          key={film ?? src}
          className={styles.thumbnail}
          aria-label={film ? S.video : String(index + 1)}
          aria-current={index === shown || undefined}
          onClick={() => onShow(index)}
        >
          <Picture src={src} alt="" size="medium" video={film !== undefined} height="100%" />
        </button>
      ))}
    </div>
  )
})
