import { useContext, useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { formatImage, type kSize } from '@/common/tools/imageAddress'
import { learnPictureRatio, pictureRatio, pictureSizes, pictureWidths } from '@/common/tools/pictureSizes'
import { classes } from './classes'
import { Icon } from './Icon'
import { MadeAhead } from './MadeAhead'
import styles from './Picture.module.css'
import { useRetryOnline } from './useRetryOnline'

interface PictureProps {
  /** Without an address the place waits a while, then shows that there is no picture. */
  src: string | undefined
  /** What it shows; '' when the words beside it say the same. */
  alt: string
  /** Height over width: the place has its size before the picture comes. */
  ratio?: number
  /** `ratio` holds only until the picture is there and shows its own. */
  natural?: boolean | undefined
  width?: number | string
  height?: number | string
  /** "whole" fills the place, unless that cuts off too much of the picture. */
  fit?: 'cover' | 'contain' | 'whole'
  /** Which of the shop's sizes to ask for, where it offers sizes. */
  size?: kSize
  /** For pictures that show at once with the page; the others load when they come near. */
  eager?: boolean
  /** Shows where there is no picture, or it doesn't load. */
  fallback?: ReactNode
  /** Marks the picture of a film. */
  video?: boolean
  className?: string | undefined
  /** Once the picture is there, and its `pictureRatio` known. */
  onShow?: (() => void) | undefined
}

export function Picture({
  src: address,
  alt,
  ratio,
  natural,
  width,
  height,
  fit = 'cover',
  size,
  eager,
  fallback,
  video,
  className,
  onShow,
}: PictureProps) {
  const sizes = pictureSizes(address)
  const [failed, setFailed] = useState<readonly string[]>([])
  // Not every picture has the other size: then the original shows.
  const resized = address && size && !sizes ? formatImage(address, size) : address
  const src = resized && failed.includes(resized) ? address : resized
  const broken = src !== undefined && failed.includes(src)
  const isAhead = useContext(MadeAhead)

  useRetryOnline(broken, () => setFailed([]))

  // A page has many pictures. They show without being rendered again.
  const show = (image: HTMLImageElement, how: 'at once' | 'fading in') => {
    if (image.dataset['shown']) return
    const naturalRatio = image.naturalHeight / image.naturalWidth
    learnPictureRatio(src, naturalRatio)
    if (natural) image.parentElement?.style.setProperty('aspect-ratio', String(1 / naturalRatio))
    onShow?.()
    image.dataset['shown'] = how
    fitIn(image)
  }
  const fitIn = (image: HTMLImageElement) => {
    if (fit === 'whole') image.toggleAttribute('data-whole', cutsTooMuch(image))
  }
  // The place may have another shape by now, such as that of the picture.
  const element = useRef<HTMLImageElement>(null)
  useLayoutEffect(() => {
    if (element.current?.dataset['shown']) fitIn(element.current)
  })
  const shownRatio = (natural && pictureRatio(src)) || ratio

  return (
    <span
      className={classes(styles.picture, className)}
      style={{ width, height, aspectRatio: shownRatio === undefined ? undefined : 1 / shownRatio }}
    >
      {src && !broken ? (
        <img
          key={src}
          ref={(img) => {
            element.current = img
            // A cached picture is complete at once and needs no fade-in.
            if (img?.complete && img.naturalWidth > 0) show(img, 'at once')
          }}
          // Before `src`, which would load at once.
          sizes={typeof width === 'number' ? `${width}px` : pictureWidths[size ?? 'large']}
          srcSet={sizes}
          src={src}
          alt={alt}
          loading={eager || isAhead ? 'eager' : 'lazy'}
          fetchPriority={eager && !isAhead ? 'high' : 'auto'}
          decoding="async"
          draggable={false}
          style={{ objectFit: fit === 'contain' ? fit : undefined }}
          onLoad={({ currentTarget }) => show(currentTarget, isAhead ? 'at once' : 'fading in')}
          onError={() => setFailed([...failed, src])}
        />
      ) : (
        (fallback ?? <Icon name="image" size={28} className={classes(styles.none, !broken && styles.late)} />)
      )}
      {video && <Icon name="play" size={28} filled className={styles.play} />}
    </span>
  )
}

/**
 * Whether `object-fit: cover` would cut off too much. Product photos have empty room above and below, so more may be
 * lost there than at the sides.
 */
function cutsTooMuch({ naturalWidth, naturalHeight, clientWidth, clientHeight }: HTMLImageElement): boolean {
  const heightShown = (clientHeight * naturalWidth) / (naturalHeight * clientWidth)
  return heightShown < 0.66 || 1 / heightShown < 0.9
}
