import type { CSSProperties } from 'react'
import { Glyph } from '@/widgets/common/Icon'
import styles from './TabIcon.module.css'

/** The icon of a tab: a name, or the address of a picture, which takes on the tab's colour. */
export function TabIcon({ icon }: { icon: string }) {
  if (!icon.includes('/')) return <Glyph name={icon} size={22} />
  return (
    <span className={styles.picture} style={{ '--icon': `url(${JSON.stringify(icon)})` } as CSSProperties} />
  )
}
