import { useState } from 'react'
import { classes } from './classes'
import { useRetryOnline } from './useRetryOnline'
import styles from './VendeloImage.module.css'

interface VendeloImageProps {
  /** A web address, or the path of one of the app's own pictures. */
  url: string
  /** In pixels, or a CSS length. */
  width: number | string
  /** Draws its shape in the text colour. */
  tinted?: boolean
}

/** A small picture that a configuration names. One that doesn't load leaves its place empty. */
export function VendeloImage({ url, width, tinted }: VendeloImageProps) {
  const [broken, setBroken] = useState<string>()
  useRetryOnline(broken !== undefined, () => setBroken(undefined))
  return (
    <span
      className={classes(styles.image, tinted && styles.tinted)}
      style={{ width, height: width, '--width': typeof width === 'number' ? `${width}px` : width }}
    >
      {broken !== url && <img src={url} alt="" onError={() => setBroken(url)} />}
    </span>
  )
}
