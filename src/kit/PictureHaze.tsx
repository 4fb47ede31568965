import { Picture } from './Picture'
import styles from './PictureHaze.module.css'

/** Goes on with the colours of a picture around it, where that doesn't fill its place. Stands before it. */
export function PictureHaze({ src }: { src: string | undefined }) {
  return <Picture src={src} alt="" className={styles.haze} />
}
