import { capitalize } from '@/common/tools/text'
import type { CartLine } from '@/entities/CartLine'
import styles from './ChosenOptions.module.css'
import { ColorDot } from './ColorDot'

interface ChosenOptionsProps {
  line: Pick<CartLine, 'options' | 'variation'>
}

/** The chosen options of a product in the cart. Without any, the attributes of its variation. */
export function ChosenOptions({ line: { options, variation } }: ChosenOptionsProps) {
  const chosen = Object.entries(options)
  const rows =
    chosen.length > 0
      ? chosen
      : (variation?.attributes.map(({ name, option = '' }) => [name, option] as const) ?? [])
  if (rows.length === 0) return null
  return (
    <ul className={styles.options}>
      {rows.map(([name, value]) => (
        <li key={name}>
          {capitalize(name)}: {name === 'color' && <ColorDot name={value} />}
          <b>{value}</b>
        </li>
      ))}
    </ul>
  )
}
