import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { classes } from '@/kit/classes'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { AddonsGroup } from './AddonsGroup'
import styles from './AddonsSelection.module.css'

interface AddonsSelectionProps {
  product: Product
  purchase: PurchaseModel
}

/** The add-ons of a product, such as a gift wrap. One group is open at a time. */
export const AddonsSelection = observer(function AddonsSelection({
  product,
  purchase,
}: AddonsSelectionProps) {
  const { app } = useModels()
  const { addons, openGroup } = purchase
  const groups = product.addOns.filter(({ options }) => options.length > 0)
  if (groups.length === 0) return null
  const total = addons.reduce((sum, option) => sum + purchase.costOf(option), 0)
  return (
    <section>
      <h2 className={styles.title}>
        {S.options}
        {total > 0 && (
          <span className={styles.total}>
            {S.total} <b>{app.priceText(total)}</b>
          </span>
        )}
      </h2>
      <div className={styles.groups}>
        {groups.map((group) => {
          const isMissing = purchase.showsMissing && purchase.missing === group
          const chosen = addons.filter(({ parent }) => parent === group.name).map(({ label }) => label)
          const hint = group.required && group.isRadioButtonType ? S.mustSelectOneItem : undefined
          return (
            <div key={group.name} data-missing={isMissing || undefined} className={styles.group}>
              <ExpansionInfo
                title={
                  <>
                    {group.name}
                    {group.required && ' *'}
                    {isMissing ? (
                      <span className={classes(styles.note, styles.missing)}>
                        {S.pleaseSelectRequiredOptions}
                      </span>
                    ) : (
                      <span className={classes(styles.note, chosen.length > 0 && styles.chosen)}>
                        {chosen.join(', ') || hint}
                      </span>
                    )}
                  </>
                }
                expand={openGroup === group.name}
                onToggle={() => purchase.toggleGroup(group.name)}
              >
                <AddonsGroup group={group} purchase={purchase} />
              </ExpansionInfo>
            </div>
          )
        })}
      </div>
    </section>
  )
})
