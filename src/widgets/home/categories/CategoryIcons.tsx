import { observer } from 'mobx-react-lite'
import { isDisplayDesktop, isTablet } from '@/common/tools/screen'
import { useModels } from '@/models/useModels'
import { classes } from '@/kit/classes'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { CategoryIcon } from './CategoryIcon'
import styles from './CategoryIcons.module.css'
import type { CategoryIconsProps } from './readCategoryIcons'

/** Where a line may end. Chinese, Japanese and Thai have no spaces. */
const betweenWords = /[\s/-]|[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Thai}]/u

/** Icons that lead to categories, in a box or in one row. */
export const CategoryIcons = observer(function CategoryIcons({
  items,
  columns,
  size,
  isRow,
  radius,
  border,
  noBackground,
  shadow,
}: CategoryIconsProps) {
  const { categories } = useModels().category
  const icons = items.map((item, i) => (
    <CategoryIcon
      // oxlint-disable-next-line react/no-array-index-key -- a category may come twice
      key={i}
      item={item}
      category={categories.get(item.category)}
      noBackground={noBackground}
    />
  ))
  const names = items.map((item) => categories.get(item.category)?.name ?? item.name)
  const more = isDisplayDesktop() ? 8 : isTablet() ? 3 : 0
  const style = {
    '--between': isDisplayDesktop() ? '25px' : isTablet() ? '13px' : '8px',
    '--columns': columns + more,
    '--size': size,
    // A row gives its names the room that they need.
    '--letters': isRow ? undefined : longestWord(names.join(' ')),
    '--corner': `${radius}px`,
    '--border': border === undefined ? undefined : `${border}px`,
    '--shadow': shadow === undefined ? undefined : `0 ${shadow}px ${shadow}px rgb(0 0 0 / 0.1)`,
  }
  return (
    <div className={classes(styles.icons, isRow ? styles.inRow : styles.inBox)} style={style}>
      {isRow ? <ScrollRow gap={0}>{icons}</ScrollRow> : icons}
    </div>
  )
})

function longestWord(names: string): number {
  return Math.max(1, ...names.split(betweenWords).map(({ length }) => length))
}
