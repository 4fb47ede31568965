import styles from './ColorDot.module.css'
import { swatchColor } from './swatchColor'

/** A dot in the colour that `name` names. */
export function ColorDot({ name }: { name: string }) {
  return <i className={styles.dot} data-drawn style={{ background: swatchColor(name) }} />
}
