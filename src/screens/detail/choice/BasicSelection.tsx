import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { productDetailSettings, type VariantLayout } from '@/common/config'
import { S } from '@/messages/S'
import { classes } from '@/kit/classes'
import { Select } from '@/kit/form/Select'
import { Icon } from '@/kit/Icon'
import { Tooltip } from '@/kit/overlays/Tooltip'
import { Picture } from '@/kit/Picture'
import { swatchColor } from '@/widgets/product/swatchColor'
import type { OptionState } from '../purchase/variations'
import styles from './BasicSelection.module.css'

interface SelectionOption {
  value: string
  label: string
  /** For the layout "image". */
  picture?: string | undefined
  /** "invalid": no variation has it together with the other choices. Choosing it drops those. */
  state: OptionState
}

interface BasicSelectionProps {
  title: string
  type: VariantLayout
  options: readonly SelectionOption[]
  value: string | undefined
  /** The shopper tried to buy without choosing. */
  isMissing: boolean
  onChanged: (value: string) => void
}

/** Chooses one option of an attribute: by colour, picture or name, or from a list. */
export const BasicSelection = observer(function BasicSelection({
  title,
  type,
  options,
  value,
  isMissing,
  onChanged,
}: BasicSelectionProps) {
  const name = useId()
  if (type === 'option') {
    return (
      <Select
        label={title}
        value={value}
        onChange={onChanged}
        error={isMissing ? S.pleaseSelectAllAttributes : undefined}
        options={options.map((option) => ({
          value: option.value,
          label: option.label,
          note: option.state === 'soldOut' ? S.outOfStock : undefined,
        }))}
      />
    )
  }
  const chosen = options.find((option) => option.value === value)
  return (
    <div
      role="radiogroup"
      aria-label={title}
      aria-invalid={isMissing || undefined}
      aria-describedby={isMissing ? `${name}-missing` : undefined}
    >
      <p className={styles.title}>
        {title}
        {isMissing ? (
          <span id={`${name}-missing`} className={styles.missing}>
            {S.pleaseSelectAllAttributes}
          </span>
        ) : (
          chosen && <span className={styles.chosen}>{chosen.label}</span>
        )}
      </p>
      <div className={styles.options}>
        {options.map((option) => (
          <Tooltip key={option.value} message={faceOf(type, option) === 'box' ? undefined : option.label}>
            <label
              className={classes(
                styles.option,
                styles[faceOf(type, option)],
                option.state !== 'available' && styles.gone,
              )}
            >
              {/* A click, not a change: with `hideInvalidAttributes` a second tap takes the choice back. */}
              <input
                type="radio"
                name={name}
                aria-label={option.state === 'soldOut' ? `${option.label}, ${S.outOfStock}` : option.label}
                checked={option.value === value}
                readOnly
                onClick={() => onChanged(option.value)}
              />
              <OptionFace type={faceOf(type, option)} option={option} />
            </label>
          </Tooltip>
        ))}
      </div>
    </div>
  )
})

/** A colour that nobody knows, such as "Rosewood", shows its name. */
function faceOf(type: VariantLayout, { value }: SelectionOption): VariantLayout {
  return type === 'color' && !swatchColor(value) ? 'box' : type
}

function OptionFace({ type, option }: { type: VariantLayout; option: SelectionOption }) {
  if (type === 'color') {
    return (
      <span data-drawn className={styles.swatch} style={{ '--swatch': swatchColor(option.value) }}>
        <Icon name="check" size={18} className={styles.check} />
      </span>
    )
  }
  if (type === 'image' && option.picture) {
    const size = productDetailSettings.attributeImagesSize
    return <Picture src={option.picture} alt="" width={size} height={size} className={styles.picture} />
  }
  return option.label
}
