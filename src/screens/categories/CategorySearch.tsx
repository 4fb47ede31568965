import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { useModels } from '@/models/useModels'
import { openCategory } from '@/routes'
import { Empty } from '@/kit/Empty'
import { SearchField } from '@/kit/form/SearchField'
import { ListRow } from '@/kit/list/ListRow'
import { LongList } from '@/kit/list/LongList'
import { LoadedView } from '@/kit/loading/LoadedView'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { Picture } from '@/kit/Picture'
import { Spinner } from '@/kit/Spinner'
import { useTold } from '@/kit/useTold'
import { categoryImage } from '@/widgets/category/categories'
import styles from './CategorySearch.module.css'

/** Finds a category by a part of its name. The categories are mostly there already, and the shop isn't asked. */
export default observer(function CategorySearch() {
  const { loaded, categoryList = [], categories } = useModels().category
  const field = useRef<HTMLInputElement>(null)
  useEffect(() => field.current?.focus(), [])
  const [words, setWords] = useState('')
  const wanted = words.trim().toLowerCase()
  const found = wanted ? categoryList.filter(({ name }) => name.toLowerCase().includes(wanted)) : []
  useTold(wanted && loaded.value && S.nItems(found.length))
  const above = ({ parent = '' }: Category): string | undefined => categories.get(parent)?.name
  return (
    <Page
      bar={
        <AppBar
          title={S.search}
          middle={<SearchField value={words} onChange={setWords} ref={field} />}
          end={<span className={styles.end} />}
        />
      }
    >
      {wanted && found.length === 0 && (
        <LoadedView of={loaded} placeholder={<Spinner />}>
          {() => <Empty icon="search" title={S.noResultFound} />}
        </LoadedView>
      )}
      <LongList items={found}>
        {(category) => (
          <ListRow
            start={
              <Picture
                src={categoryImage(category)}
                alt=""
                width={52}
                height={52}
                size="small"
                className={styles.picture}
              />
            }
            title={category.name}
            subtitle={above(category)}
            onClick={() => openCategory(category)}
          />
        )}
      </LongList>
    </Page>
  )
})
