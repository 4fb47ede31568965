import { colorNameTable } from '@/common/config'
import type { CartLine } from '@/models/entities/CartLine'
import styles from './ChosenOptions.module.css'

interface ChosenOptionsProps {
  line: Pick<CartLine, 'options' | 'variation'>
}

/** What was chosen of a product: its options by name, or else what makes its variation. */
export function ChosenOptions({ line: { options, variation } }: ChosenOptionsProps) {
  const chosen = Object.entries(options)
  const rows =
    chosen.length > 0
      ? chosen
      : (variation?.attributes.map(({ name, option = '' }) => [name, option] as const) ?? [])
  if (rows.length === 0) return null
  return (
    <ul className={styles.options}>
      {rows.map(([name, value]) => {
        const color = name === 'color' ? colorNameTable[value.toLowerCase()] : undefined
        return (
          <li key={name}>
            {name.charAt(0).toUpperCase() + name.slice(1)}:{' '}
            {color && <i className={styles.color} style={{ background: color }} />}
            <b>{value}</b>
          </li>
        )
      })}
    </ul>
  )
}
