import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { useModels } from '@/models/useModels'
import { classes } from '@/kit/classes'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import { Icon } from '@/kit/Icon'
import { useRetry } from '@/kit/loading/useRetry'
import { subCategories } from './categories'
import styles from './CategoryTree.module.css'

interface CategoryTreeProps {
  onChoose: (category: Category) => void
  /** The id of the one that is marked. The tree starts open down to it. */
  chosen?: string | undefined
}

/** The shop's categories, each with those below it. */
export const CategoryTree = observer(function CategoryTree(props: CategoryTreeProps) {
  const { categoryList = [], categories, loaded } = useModels().category
  useRetry(loaded)
  const line = new Set<string>()
  for (let at = props.chosen; at && !line.has(at); at = categories.get(at)?.parent) line.add(at)
  return <Branch all={categoryList} line={line} {...props} />
})

interface BranchProps extends CategoryTreeProps {
  all: readonly Category[]
  /** The marked category and those above it. */
  line: ReadonlySet<string>
  /** Shows those below it; absent for those at the top. */
  parent?: Category
}

const Branch = observer(function Branch({ parent, ...rest }: BranchProps) {
  const { all, line, onChoose, chosen } = rest
  return subCategories(all, parent).map((category) => {
    const { id, name } = category
    const row = { category, onChoose, isChosen: id === chosen }
    if (subCategories(all, category).length === 0) return <CategoryRow key={id} {...row} title={name} />
    return (
      <ExpansionInfo key={id} title={name} expand={line.has(id)}>
        <div className={styles.children}>
          <CategoryRow {...row} title={S.seeAll} />
          <Branch {...rest} parent={category} />
        </div>
      </ExpansionInfo>
    )
  })
})

interface RowProps extends Pick<CategoryTreeProps, 'onChoose'> {
  category: Category
  title: string
  isChosen: boolean
}

const CategoryRow = observer(function CategoryRow({ category, title, isChosen, onChoose }: RowProps) {
  const { count } = category
  return (
    <button
      type="button"
      className={classes(styles.row, isChosen && styles.chosen)}
      aria-current={isChosen || undefined}
      onClick={() => onChoose(category)}
    >
      <span className={styles.name}>{title}</span>
      {isChosen ? (
        <Icon name="check" size={20} />
      ) : count === undefined ? (
        <Icon name="chevron_right" size={18} />
      ) : (
        <span className={styles.count}>{S.nItems(count)}</span>
      )}
    </button>
  )
})
