import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { openCategory } from '@/routes'
import { Icon } from '@/kit/Icon'
import { ChildList, Parent, TreeView } from '@/kit/list/TreeView'
import styles from './CardCategories.module.css'
import { subCategories, type CategoriesProps } from './categories'
import { CategoryPicture } from './CategoryPicture'

/** How many levels open below a card. The last one's lists hold the products of deeper categories, too. */
const MAX_LEVELS = 3

/** A wide picture for each category at the top. It opens to show those below. */
export function CardCategories({ categories }: CategoriesProps) {
  return (
    <div className={styles.cards}>
      <TreeView>
        {subCategories(categories).map((category) => {
          const below = subCategories(categories, category)
          const card = (
            <CategoryPicture category={category} ratio={0.35} className={styles.card}>
              {below.length > 0 && <Icon name="chevron_down" size={16} className={styles.arrow} />}
            </CategoryPicture>
          )
          return below.length === 0 ? (
            <Parent key={category.id} parent={card} callback={() => openCategory(category)} />
          ) : (
            <Parent
              key={category.id}
              parent={card}
              childList={
                <ChildList>
                  <div className={styles.below}>
                    <SeeAll category={category} />
                    <Branch categories={categories} below={below} level={0} />
                  </div>
                </ChildList>
              }
            />
          )
        })}
      </TreeView>
    </div>
  )
}

interface BranchProps extends CategoriesProps {
  below: readonly Category[]
  level: number
}

function Branch({ categories, below, level }: BranchProps) {
  return below.map((category) => {
    const name = <Name level={level}>{category.name}</Name>
    const deeper = level + 1 < MAX_LEVELS ? subCategories(categories, category) : []
    return deeper.length === 0 ? (
      <Leaf key={category.id} category={category} name={name} />
    ) : (
      <Parent
        key={category.id}
        parent={
          <span className={styles.row}>
            {name}
            <Icon name="chevron_down" size={18} className={styles.arrow} />
          </span>
        }
        end={
          <button type="button" className={styles.open} onClick={() => openCategory(category)}>
            <Count category={category} />
          </button>
        }
        childList={<Branch categories={categories} below={deeper} level={level + 1} />}
      />
    )
  })
}

const SeeAll = observer(function SeeAll({ category }: { category: Category }) {
  return <Leaf category={category} name={<Name level={0}>{S.seeAll}</Name>} />
})

function Leaf({ category, name }: { category: Category; name: ReactNode }) {
  return (
    <Parent
      parent={
        <span className={styles.row}>
          {name}
          <Count category={category} />
        </span>
      }
      callback={() => openCategory(category)}
    />
  )
}

function Name({ level, children }: { level: number; children: string }) {
  return (
    <span className={styles.name} style={{ '--level': level }}>
      {children}
    </span>
  )
}

const Count = observer(function Count({ category: { count } }: { category: Category }) {
  return (
    <span className={styles.count}>
      {count !== undefined && S.nItems(count)}
      <Icon name="chevron_right" size={18} />
    </span>
  )
})
