import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { S } from '@/messages/S'
import { RefreshButton } from '../loading/RefreshButton'
import { useOnline } from '../loading/useOnline'
import { Spinner } from '../Spinner'
import { footerState, type ListState } from './footerState'
import styles from './LoadMore.module.css'
import { useNear } from './useNear'

interface LoadMoreProps extends ListState {
  /** How far below the visible part the next page is loaded. */
  margin?: string
  onMore: () => void
}

/** The next page is loaded when the end of the list is this far below the visible part. */
const PRELOAD_MARGIN = '900px'
/** How far a finger has to pull at the end to load more, in pixels. */
const PULL_DISTANCE = 56

/** The end of a paged list: loads the next page before the shopper gets there, and shows whether it is loading or failed. */
export const LoadMore = observer(function LoadMore({
  margin = PRELOAD_MARGIN,
  onMore,
  ...list
}: LoadMoreProps) {
  const foot = useRef<HTMLDivElement>(null)
  const [pulled, setPulled] = useState(false)
  const more = useEffectEvent(onMore)
  const waits = !list.loading && !list.ended
  useOnline(() => list.failed && onMore())

  useNear(foot, onMore, { when: waits && !list.failed, margin })

  useEffect(() => {
    const scroller = foot.current?.closest('[data-scroller]')
    if (!scroller || !waits) return
    let start: number | undefined
    let far = false
    const touch = new AbortController()
    const options = { passive: true, signal: touch.signal }
    scroller.addEventListener(
      'touchmove',
      (event) => {
        const y = (event as TouchEvent).touches[0]?.clientY ?? 0
        const atEnd = scroller.scrollTop + scroller.clientHeight >= scroller.scrollHeight - 1
        start = atEnd ? (start ?? y) : undefined
        far = start !== undefined && start - y > PULL_DISTANCE
        setPulled(far)
      },
      options,
    )
    scroller.addEventListener(
      'touchend',
      () => {
        if (far) more()
        start = undefined
        far = false
        setPulled(false)
      },
      options,
    )
    return () => touch.abort()
  }, [waits])

  const state = footerState(list, pulled)
  return (
    <div ref={foot} className={styles.foot}>
      {state === 'loading' && <Spinner />}
      {state === 'idle' && S.pullToLoadMore}
      {state === 'canLoading' && S.releaseToLoadMore}
      {state === 'noMore' && S.noData}
      {state === 'failed' && (
        <>
          {S.loadFail}
          <RefreshButton size="s" onRetry={onMore} />
        </>
      )}
    </div>
  )
})
