import { observer } from 'mobx-react-lite'
import { productDetailSettings, variantLabelSettings, variantLayoutTable } from '@/common/config'
import { capitalize } from '@/common/tools/text'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import type { ProductAttribute } from '@/entities/ProductAttribute'
import { useModels } from '@/models/useModels'
import { BasicSelection } from './BasicSelection'

interface AttributeSelectionProps {
  attribute: ProductAttribute
  purchase: PurchaseModel
}

/** The options of one attribute. `variantLayoutTable` says how they look, `variantLabelSettings` what it is called. */
export const AttributeSelection = observer(function AttributeSelection({
  attribute,
  purchase,
}: AttributeSelectionProps) {
  const { app } = useModels()
  const { name } = attribute
  const keys = [attribute.cleanSlug ?? name, name.toLowerCase()]
  const type = keys.map((key) => variantLayoutTable[key]).find(Boolean)
  const label = keys.map((key) => variantLabelSettings[app.langCode]?.[key]).find(Boolean)
  const options = attribute.options.map((option) => ({
    value: option.name,
    label: option.name,
    picture: option.description?.includes('http') ? option.description : undefined,
    state: purchase.optionState(name, option.name),
  }))
  const isMissing = purchase.showsMissing && purchase.missing === attribute
  return (
    <div data-missing={isMissing || undefined}>
      <BasicSelection
        title={capitalize(label ?? name)}
        type={type ?? 'box'}
        options={
          productDetailSettings.hideInvalidAttributes
            ? options.filter(({ state }) => state !== 'invalid')
            : options
        }
        value={purchase.choice.selection[name]}
        isMissing={isMissing}
        onChanged={(option) => purchase.chooseOption(name, option)}
      />
    </div>
  )
})
