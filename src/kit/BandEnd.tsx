import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef } from 'react'
import { S } from '@/messages/S'
import { Button } from './Button'
import type { ListState } from './footerState'
import styles from './LongList.module.css'
import { Spinner } from './Spinner'

interface BandEndProps extends ListState {
  onMore: () => void
}

/** The end of a paged list that scrolls sideways: loads the next page in time, or offers to try again. */
export const BandEnd = observer(function BandEnd({ loading, ended, failed, onMore }: BandEndProps) {
  const end = useRef<HTMLDivElement>(null)
  const more = useEffectEvent(onMore)
  const waits = !loading && !ended && !failed
  useEffect(() => {
    if (!end.current || !waits) return
    const observer = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && more(), {
      root: end.current.parentElement,
      rootMargin: '0px 100%',
    })
    observer.observe(end.current)
    return () => observer.disconnect()
  }, [waits])
  if (ended) return null
  return (
    <div ref={end} className={styles.bandEnd}>
      {failed ? (
        <Button size="s" look="soft" icon="refresh_cw" onClick={onMore}>
          {S.refresh}
        </Button>
      ) : (
        <Spinner />
      )}
    </div>
  )
})
