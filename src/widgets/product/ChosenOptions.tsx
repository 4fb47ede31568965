import { observer } from 'mobx-react-lite'
import type { CartLine } from '@/entities/CartLine'
import { useModels } from '@/models/useModels'
import { attributeLabel } from './attributeLabel'
import styles from './ChosenOptions.module.css'
import { ColorDot } from './ColorDot'

interface ChosenOptionsProps {
  line: Pick<CartLine, 'options' | 'variation'>
}

/** The chosen options of a product in the cart. Without any, the attributes of its variation. */
export const ChosenOptions = observer(function ChosenOptions({
  line: { options, variation },
}: ChosenOptionsProps) {
  const { langCode } = useModels().app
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
          {attributeLabel(langCode, name)}: {name === 'color' && <ColorDot name={value} />}
          <b>{value}</b>
        </li>
      ))}
    </ul>
  )
})
