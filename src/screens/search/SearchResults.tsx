import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { Product } from '@/entities/Product'
import type { SearchModel } from '@/models/SearchModel'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { PagedItems } from '@/kit/list/PagedItems'
import { useToldItems } from '@/kit/useTold'
import { SimpleListView } from '@/widgets/product/SimpleListView'
import { isFiltered } from './SearchFilter'

/** What the shop has found, page by page. */
export const SearchResults = observer(function SearchResults({ search }: { search: SearchModel }) {
  const { list, searchText, filter } = search
  useToldItems(list)
  return (
    <PagedItems
      list={list}
      placeholder={placeholder}
      empty={
        <Empty
          icon="search"
          title={S.noProduct}
          text={S.nothingFor(searchText)}
          action={
            isFiltered(filter) && (
              <Button look="soft" onClick={() => void search.searchByFilter({}, searchText)}>
                {S.clearFilters}
              </Button>
            )
          }
        />
      }
    >
      {(item) => <SimpleListView item={item} />}
    </PagedItems>
  )
})

const placeholder = <SimpleListView item={Product.empty('0')} />
