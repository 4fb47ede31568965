import styles from './Avatar.module.css'
import { Picture } from './Picture'

interface AvatarProps {
  src: string | undefined
  /** Its first letter stands in where there is no picture. */
  name: string
  size?: number
}

export function Avatar({ src, name, size = 44 }: AvatarProps) {
  if (src) return <Picture src={src} alt="" width={size} height={size} className={styles.avatar} />
  return (
    <span
      className={styles.avatar}
      style={{ width: size, height: size, fontSize: size * 0.4 }}
      aria-hidden="true"
    >
      {[...name.trim()][0]?.toLocaleUpperCase()}
    </span>
  )
}
