import { observer } from 'mobx-react-lite'
import { productDetailSettings, variantLayoutTable } from '@/common/config'
import type { ProductAttribute } from '@/entities/ProductAttribute'
import { useModels } from '@/models/useModels'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { attributeLabel } from '@/widgets/product/attributeLabel'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { BasicSelection } from './BasicSelection'

interface AttributeSelectionProps {
  attribute: ProductAttribute
  purchase: PurchaseModel
}

/** The options of one attribute. `variantLayoutTable` says how they look. */
export const AttributeSelection = observer(function AttributeSelection({
  attribute,
  purchase,
}: AttributeSelectionProps) {
  const { app } = useModels()
  const { name, cleanSlug } = attribute
  const type = variantLayoutTable[cleanSlug ?? name] ?? variantLayoutTable[name.toLowerCase()]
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
        title={attributeLabel(app.langCode, name, cleanSlug)}
        type={type ?? 'box'}
        options={
          productDetailSettings.hideInvalidAttributes
            ? options.filter(({ state }) => state !== 'invalid')
            : options
        }
        value={purchase.choice.selection[name]}
        isMissing={isMissing}
        onChanged={(option) => {
          const changed = purchase.chooseOption(name, option)
          if (changed) showSnackBar(changed, { ofPage: true })
        }}
      />
    </div>
  )
})
