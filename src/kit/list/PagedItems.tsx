import { autorun } from 'mobx'
import { Observer } from 'mobx-react-lite'
import { useEffect, type ReactNode } from 'react'
import { Failure } from '../loading/Failure'
import { useOnline } from '../loading/useOnline'
import { Skeleton } from '../Skeleton'
import { BandEnd } from './BandEnd'
import { ListRow } from './ListRow'
import { LoadMore } from './LoadMore'
import { LongList, type ListLayout } from './LongList'

interface PagedItemsProps<Item> extends ListLayout {
  /** A `PagedList`. Its first page is loaded when the view shows. */
  list: {
    readonly items: readonly Item[]
    readonly isEmpty: boolean
    readonly isLoading: boolean
    readonly isEnded: boolean
    readonly error: unknown
    loadMore(): Promise<void>
  }
  /** Doesn't say that there are no more items, because the page goes on. */
  quietEnd?: boolean | undefined
  /** Shown when the shop has nothing for this list. */
  empty: ReactNode
  /** Holds the place of one item until the first page is there. Left out, it is a row of text. */
  placeholder?: ReactNode
  /** Renders one item. */
  children: (item: Item, index: number) => ReactNode
}

const placeholders = Array.from({ length: 8 }, (_, i) => ({ id: String(i) }))

const emptyRow = <ListRow title={<Skeleton width="40%" height={14} />} subtitle={<Skeleton height={12} />} />

/**
 * A list that loads page by page, in all its states: loading, empty, failed with "try again", and with more to come.
 *
 *     <PagedItems list={order.list} layout="card" empty={<Empty title={S.noOrders} />}>
 *       {(order) => <ListRow title={order.number} />}
 *     </PagedItems>
 */
export function PagedItems<Item extends { id: string }>({
  list,
  quietEnd = false,
  empty,
  placeholder = emptyRow,
  children,
  ...layout
}: PagedItemsProps<Item>) {
  useEffect(
    () =>
      autorun(() => {
        const isStarted = list.items.length > 0 || list.isLoading || list.isEnded || list.error !== undefined
        if (!isStarted) void list.loadMore()
      }),
    [list],
  )
  const more = () => void list.loadMore()
  useOnline(() => list.error !== undefined && more())
  return (
    <Observer>
      {() => {
        const failed = list.error !== undefined
        if (list.isEmpty) return <>{empty}</>
        if (list.items.length === 0)
          return failed ? (
            <Failure error={list.error} onRetry={more} />
          ) : (
            <div aria-hidden="true">
              <LongList items={placeholders} {...layout}>
                {() => placeholder}
              </LongList>
            </div>
          )
        const state = { loading: list.isLoading, ended: list.isEnded, failed, onMore: more }
        const isBand = layout.layout === 'band'
        return (
          <>
            <LongList items={list.items} end={isBand && <BandEnd {...state} />} {...layout}>
              {children}
            </LongList>
            {!isBand && !(quietEnd && list.isEnded) && <LoadMore {...state} />}
          </>
        )
      }}
    </Observer>
  )
}
