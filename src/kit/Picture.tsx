import { useContext, useEffect, useState } from 'react'
import { formatImage, type kSize } from '@/common/tools/imageAddress'
import { classes } from './classes'
import { Icon } from './Icon'
import { MadeAhead } from './MadeAhead'
import styles from './Picture.module.css'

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
  /** Marks the picture of a film. */
  video?: boolean
  className?: string | undefined
}

/** Of pictures that were shown at their own height: the next time they have it from the start. */
const naturalRatios = new Map<string, number>()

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
  video,
  className,
}: PictureProps) {
  const src = address && size ? formatImage(address, size) : address
  // What became of an address; another one starts anew.
  const [result, setResult] = useState<{ src: string; broken: boolean; isCut?: boolean; fadesIn?: boolean }>()
  const loaded = result !== undefined && result.src === src
  const broken = loaded && result.broken
  const isCut = loaded && result.isCut
  const isAhead = useContext(MadeAhead)

  // What a lost line broke is asked for again when the line is back.
  useEffect(() => {
    if (!broken) return
    const retry = () => setResult(undefined)
    addEventListener('online', retry)
    return () => removeEventListener('online', retry)
  }, [broken])

  const show = (image: HTMLImageElement, fadesIn: boolean) => {
    if (!src) return
    if (natural) naturalRatios.set(src, image.naturalHeight / image.naturalWidth)
    setResult({ src, broken: false, isCut: fit === 'whole' && cutsTooMuch(image), fadesIn })
  }
  const shownRatio = (natural && src && naturalRatios.get(src)) || ratio

  return (
    <span
      className={classes(styles.picture, isCut && styles.cut, className)}
      style={{ width, height, aspectRatio: shownRatio === undefined ? undefined : 1 / shownRatio }}
    >
      {src && !broken ? (
        <img
          key={src}
          ref={(img) => {
            // One that was loaded before is there at once: no fading in again.
            if (!loaded && img?.complete && img.naturalWidth > 0) show(img, false)
          }}
          src={src}
          alt={alt}
          loading={eager || isAhead ? 'eager' : 'lazy'}
          fetchPriority={eager && !isAhead ? 'high' : 'auto'}
          decoding="async"
          draggable={false}
          className={classes(loaded && styles.shown, loaded && result.fadesIn && styles.fadesIn)}
          style={{ objectFit: fit === 'whole' ? (isCut ? 'contain' : 'cover') : fit }}
          onLoad={({ currentTarget }) => show(currentTarget, isInSight(currentTarget))}
          onError={() => setResult({ src, broken: true })}
        />
      ) : (
        <Icon name="image" size={28} className={classes(styles.none, !broken && styles.late)} />
      )}
      {video && <Icon name="play" size={28} filled className={styles.play} />}
    </span>
  )
}

/** Each fade costs the whole page a few milliseconds: far from the screen there is none. */
function isInSight(image: HTMLImageElement): boolean {
  const { top, bottom } = image.getBoundingClientRect()
  return bottom > 0 && top < innerHeight
}

/**
 * Whether a picture loses too much when it covers its place. The sides hold parts of the goods; above and below there
 * is room, which a short screen may take.
 */
function cutsTooMuch({ naturalWidth, naturalHeight, clientWidth, clientHeight }: HTMLImageElement): boolean {
  const heightShown = (clientHeight * naturalWidth) / (naturalHeight * clientWidth)
  return heightShown < 0.66 || 1 / heightShown < 0.9
}
