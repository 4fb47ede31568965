import { observer } from 'mobx-react-lite'
import { eventBus, EventCloseNativeDrawer } from '@/common/events'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import { Icon } from '@/kit/Icon'
import styles from './CategoryTree.module.css'

/** The shop's categories, each with those below it. */
export const CategoryTree = observer(function CategoryTree() {
  const all = useModels().category.categoryList ?? []
  return (
    <section className={styles.tree}>
      <ExpansionInfo title={<span className={styles.heading}>{S.byCategory}</span>} expand>
        <Branch all={all} parent="0" />
      </ExpansionInfo>
    </section>
  )
})

const Branch = observer(function Branch({ all, parent }: { all: readonly Category[]; parent: string }) {
  return all
    .filter((category) => category.parent === parent)
    .map((category) =>
      all.some((other) => other.parent === category.id) ? (
        <ExpansionInfo key={category.id} title={category.name}>
          <div className={styles.children}>
            <CategoryRow category={category} title={S.seeAll} />
            <Branch all={all} parent={category.id} />
          </div>
        </ExpansionInfo>
      ) : (
        <CategoryRow key={category.id} category={category} title={category.name} />
      ),
    )
})

const CategoryRow = observer(function CategoryRow(props: { category: Category; title: string }) {
  const { id, name, count } = props.category
  const open = () => {
    eventBus.fire(new EventCloseNativeDrawer())
    void VendeloNavigate.pushNamed('/products', { category: id, title: name })
  }
  return (
    <button type="button" className={styles.row} onClick={open}>
      <span className={styles.name}>{props.title}</span>
      {count === undefined ? (
        <Icon name="chevron_right" size={18} />
      ) : (
        <span className={styles.count}>{S.nItems(count)}</span>
      )}
    </button>
  )
})
