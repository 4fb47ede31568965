import styles from './ColorDot.module.css'
import { swatchColor } from './swatchColor'

/** Shows a colour before its name. */
export function ColorDot({ name }: { name: string }) {
  return <i className={styles.dot} style={{ background: swatchColor(name) }} />
}
