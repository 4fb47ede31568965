import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { S } from '@/messages/S'
import type { ProductAddons } from '@/entities/ProductAddons'
import { useModels } from '@/models/useModels'
import { Checkbox } from '@/kit/form/Checkbox'
import { TextField } from '@/kit/form/TextField'
import { choiceIn, clearGroup, toggleOption, typeText } from '@/screens/detail/purchase/addons'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import styles from './AddonsGroup.module.css'

interface AddonsGroupProps {
  group: ProductAddons
  purchase: PurchaseModel
}

/** The options of one group of add-ons: radio buttons, checkboxes or text fields. */
export const AddonsGroup = observer(function AddonsGroup({ group, purchase }: AddonsGroupProps) {
  const { app } = useModels()
  const name = useId()
  const { selectedOptions, chooseAddons } = purchase
  const choice = choiceIn(group, selectedOptions)
  const radioOf = group.isRadioButtonType ? name : undefined
  return (
    <fieldset className={styles.group} aria-label={group.name}>
      {group.description && <p className={styles.description}>{group.description}</p>}
      {group.isRadioButtonType && !group.required && (
        <Checkbox
          radioOf={name}
          checked={Object.keys(choice).length === 0}
          onChange={() => chooseAddons(clearGroup(selectedOptions, group))}
        >
          {S.none}
        </Checkbox>
      )}
      {group.options.map((option) => {
        const { label } = option
        const price = purchase.costOf(option)
        if (group.isTextAreaType) {
          return (
            <TextField
              key={label}
              label={label || group.name}
              lines={1}
              className={styles.text}
              value={choice[label]?.label ?? ''}
              onChange={(text) => chooseAddons(typeText(selectedOptions, group, { field: label, text }))}
            />
          )
        }
        return (
          <Checkbox
            key={label}
            radioOf={radioOf}
            checked={label in choice}
            onChange={() => chooseAddons(toggleOption(selectedOptions, group, option))}
          >
            <span className={styles.option}>
              {label}
              {price > 0 && <span className={styles.price}>+ {app.priceText(price)}</span>}
            </span>
          </Checkbox>
        )
      })}
    </fieldset>
  )
})
