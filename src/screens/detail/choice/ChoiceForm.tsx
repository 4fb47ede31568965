import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { keepTypedText } from '@/common/typedText'
import { choiceForm } from '@/screens/detail/purchase/keptChoice'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'

/** A reload keeps the texts of a form: here, all that was chosen, with what is typed into closed groups of add-ons. */
export const ChoiceForm = observer(function ChoiceForm({ purchase }: { purchase: PurchaseModel }) {
  const name = choiceForm(purchase.id)
  useEffect(() => keepTypedText(name), [name])
  return (
    <form name={name} hidden>
      <input type="text" name="choice" value={JSON.stringify(purchase.kept)} readOnly />
    </form>
  )
})
