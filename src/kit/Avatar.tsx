import styles from './Avatar.module.css'
import { Icon } from './Icon'
import { Picture } from './Picture'

interface AvatarProps {
  src: string | undefined
  /** Its first letter stands in where there is no picture. A phone number has none. */
  name: string
  size?: number
}

export function Avatar({ src, name, size = 44 }: AvatarProps) {
  const initial = (
    <span className={styles.initial} style={{ fontSize: size * 0.4 }} aria-hidden="true">
      {/\p{L}/u.exec(name)?.[0].toLocaleUpperCase() ?? <Icon name="user" size={size * 0.5} />}
    </span>
  )
  return <Picture src={src} alt="" width={size} height={size} fallback={initial} className={styles.avatar} />
}
