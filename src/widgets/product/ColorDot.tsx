import styles from './ColorDot.module.css'
import { swatchColor } from './swatchColor'

/** A dot in the colour that `name` names, if anybody knows it. */
export function ColorDot({ name }: { name: string }) {
  const color = swatchColor(name)
  return color && <i className={styles.dot} data-drawn style={{ background: color }} />
}
