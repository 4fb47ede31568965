import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { RefreshButton } from '../loading/RefreshButton'
import { Spinner } from '../Spinner'
import type { ListState } from './footerState'
import styles from './LongList.module.css'
import { useNear } from './useNear'

interface BandEndProps extends ListState {
  onMore: () => void
}

/** The end of a paged list that scrolls sideways: loads the next page in time, or offers to try again. */
export const BandEnd = observer(function BandEnd({ loading, ended, failed, onMore }: BandEndProps) {
  const end = useRef<HTMLDivElement>(null)
  useNear(end, onMore, {
    when: !loading && !ended && !failed,
    margin: '0px 100%',
    scroller: (band) => band.parentElement,
  })
  if (ended) return null
  return (
    <div ref={end} className={styles.bandEnd}>
      {failed ? <RefreshButton size="s" onRetry={onMore} /> : <Spinner />}
    </div>
  )
})
