import { useState, type ReactNode } from 'react'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { classes } from '@/kit/classes'
import { Empty } from '@/kit/Empty'
import { subCategories, type CategoriesProps } from './categories'
import styles from './SideMenu.module.css'

interface SideMenuProps extends CategoriesProps {
  /** Renders what stands beside the names, for the chosen category. */
  children: (category: Category) => ReactNode
}

/** The names of the categories at the top, beside what the chosen one holds. */
export function SideMenu({ categories, children }: SideMenuProps) {
  const all = subCategories(categories)
  const [chosen, choose] = useState<string>()
  const category = all.find(({ id }) => id === chosen) ?? all[0]
  if (!category) return <Empty icon="grid" title={S.dataEmpty} />
  return (
    <div className={styles.columns}>
      <nav aria-label={S.categories} className={styles.menu} data-scroller>
        {all.map((one) => (
          <button
            key={one.id}
            type="button"
            className={classes(styles.name, one === category && styles.chosen)}
            aria-current={one === category || undefined}
            onClick={({ currentTarget }) => {
              choose(one.id)
              currentTarget.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
            }}
          >
            {one.name}
          </button>
        ))}
      </nav>
      <div className={styles.side}>{children(category)}</div>
    </div>
  )
}
