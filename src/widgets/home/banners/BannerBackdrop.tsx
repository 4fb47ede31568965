import { useState } from 'react'
import { classes } from '@/kit/classes'
import styles from './BannerBackdrop.module.css'

/** The picture behind a slider. A new one comes over the one before. */
export function BannerBackdrop({ src, isBlurred }: { src: string; isBlurred: boolean }) {
  const [pictures, setPictures] = useState([src])
  if (pictures.at(-1) !== src) setPictures([...pictures.slice(-1), src])
  return (
    <div className={classes(styles.backdrop, isBlurred && styles.blurred)}>
      {pictures.map((picture) => (
        <img key={picture} src={picture} alt="" />
      ))}
    </div>
  )
}
