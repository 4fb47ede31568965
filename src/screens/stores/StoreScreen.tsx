import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Store } from '@/entities/Store'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout } from '@/routes'
import { Empty } from '@/kit/Empty'
import { SearchField } from '@/kit/form/SearchField'
import { PagedItems } from '@/kit/list/PagedItems'
import { Page } from '@/kit/page/Page'
import { StoreCard, StoreCardSkeleton } from '@/widgets/store/StoreCard'
import styles from './StoreScreen.module.css'

/** The stores of the marketplace, with a search. A page inside a page. */
export const StoreScreen = observer(function StoreScreen() {
  const { searchName, list, typeName, search } = useModels().store
  useAfterFirstLayout(() => {
    if (list.page > 0 && !list.isLoading) void list.refresh()
  })
  return (
    <Page
      grey
      padded
      bar={
        <header className={styles.search}>
          <SearchField
            value={searchName}
            onChange={typeName}
            onSearch={search}
            placeholder={S.searchForItems}
          />
        </header>
      }
      onRefresh={list.refresh}
    >
      <PagedItems
        list={list}
        layout="grid"
        columns={1}
        itemWidth={340}
        placeholder={<StoreCardSkeleton />}
        empty={
          searchName.trim() ? (
            <Empty icon="search" title={S.noResultFound} text={S.nothingFor(searchName.trim())} />
          ) : (
            <Empty icon="shopping_bag" title={S.dataEmpty} />
          )
        }
      >
        {renderStore}
      </PagedItems>
    </Page>
  )
})

const renderStore = (store: Store) => <StoreCard store={store} />
