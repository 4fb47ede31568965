import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { openCategory } from '@/routes'
import { Button } from '@/kit/Button'
import { Chip } from '@/kit/Chip'
import { Empty } from '@/kit/Empty'
import { ListRow } from '@/kit/list/ListRow'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { subCategories } from '@/widgets/category/categories'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './SearchStart.module.css'
import type { SearchVisit } from './SearchVisit'

interface SearchStartProps {
  visit: SearchVisit
  onChoose: (text: string) => void
}

const MAX_KEYWORDS = 5
const MAX_PRODUCTS = 12

/**
 * What shows before anything is typed: the last words, what the shop suggests, and what the last search found. Where
 * there is none of it, the shop's categories.
 */
export const SearchStart = observer(function SearchStart({ visit, onChoose }: SearchStartProps) {
  const { search, suggestions } = visit
  const { keywords, list } = search
  if (keywords.length === 0 && suggestions.length === 0) return <TopCategories />
  return (
    <div className={styles.start}>
      {keywords.length > 0 && (
        <section>
          <header className={styles.head}>
            <h2>{S.recentSearches}</h2>
            <Button look="plain" size="s" onClick={search.clearKeywords}>
              {S.clear}
            </Button>
          </header>
          <div className={styles.words}>
            {keywords.slice(0, MAX_KEYWORDS).map((word) => (
              <ListRow key={word} icon="clock" title={word} onClick={() => onChoose(word)} />
            ))}
          </div>
        </section>
      )}
      {suggestions.length > 0 && (
        <section>
          <header className={styles.head}>
            <h2>{S.trySearching}</h2>
          </header>
          <div className={styles.chips}>
            {suggestions.map((word) => (
              <Chip key={word} icon="search" onClick={() => onChoose(word)}>
                {word}
              </Chip>
            ))}
          </div>
        </section>
      )}
      {list.items.length > 0 && (
        <section>
          <header className={styles.head}>
            <h2>{S.recents}</h2>
          </header>
          <ScrollRow className={styles.products}>
            {list.items.slice(0, MAX_PRODUCTS).map((item) => (
              <ProductCard key={item.id} item={item} />
            ))}
          </ScrollRow>
        </section>
      )}
    </div>
  )
})

const TopCategories = observer(function TopCategories() {
  const { categoryList, loaded } = useModels().category
  const categories = subCategories(categoryList ?? [])
  if (categories.length === 0)
    return loaded.value || loaded.error ? <Empty icon="search" title={S.searchForItems} /> : null
  return (
    <div className={styles.start}>
      <section>
        <header className={styles.head}>
          <h2>{S.categories}</h2>
        </header>
        <div className={styles.chips}>
          {categories.map((category) => (
            <Chip key={category.id} onClick={() => openCategory(category)}>
              {category.name}
            </Chip>
          ))}
        </div>
      </section>
    </div>
  )
})
