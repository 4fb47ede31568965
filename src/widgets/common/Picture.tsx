import { useState, type CSSProperties } from 'react'
import { classes } from './classes'
import { Icon } from './Icon'
import styles from './Picture.module.css'

interface PictureProps {
  /** Without an address the place waits a while, then shows that there is no picture. */
  src: string | undefined
  /** What it shows; '' when the words beside it say the same. */
  alt: string
  /** Height over width: the place has its size before the picture comes. */
  ratio?: number
  width?: number | string
  height?: number | string
  fit?: 'cover' | 'contain'
  /** For pictures that show at once with the page; the others load when they come near. */
  eager?: boolean
  /** Marks the picture of a film. */
  video?: boolean
  className?: string | undefined
}

export function Picture({
  src,
  alt,
  ratio,
  width,
  height,
  fit = 'cover',
  eager,
  video,
  className,
}: PictureProps) {
  // Bound to the address: another one starts anew.
  const [shown, setShown] = useState<string>()
  const [broken, setBroken] = useState<string>()
  const style: CSSProperties = { width, height, aspectRatio: ratio === undefined ? undefined : 1 / ratio }
  const isBroken = src !== undefined && broken === src
  return (
    <span
      className={classes(
        styles.picture,
        src && shown === src ? styles.shown : !isBroken && styles.waiting,
        className,
      )}
      style={style}
    >
      {src && !isBroken ? (
        <img
          key={src}
          ref={(img) => {
            // One that was loaded before is there at once: no fading in again.
            if (img?.complete && img.naturalWidth > 0) setShown(src)
          }}
          src={src}
          alt={alt}
          loading={eager ? 'eager' : 'lazy'}
          fetchPriority={eager ? 'high' : 'auto'}
          decoding="async"
          draggable={false}
          style={{ objectFit: fit }}
          onLoad={() => setShown(src)}
          onError={() => setBroken(src)}
        />
      ) : (
        <Icon name="image" size={28} className={classes(styles.none, !isBroken && styles.late)} />
      )}
      {video && <Icon name="play" size={28} filled className={styles.play} />}
    </span>
  )
}
