import styles from './Avatar.module.css'
import { Picture } from './Picture'

interface AvatarProps {
  src: string | undefined
  /** Its first letter stands in where there is no picture. */
  name: string
  size?: number
}

export function Avatar({ src, name, size = 44 }: AvatarProps) {
  const initial = (
    <span className={styles.initial} style={{ fontSize: size * 0.4 }} aria-hidden="true">
      {[...name.trim()][0]?.toLocaleUpperCase()}
    </span>
  )
  return <Picture src={src} alt="" width={size} height={size} fallback={initial} className={styles.avatar} />
}
