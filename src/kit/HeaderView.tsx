import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { EndsIn } from './EndsIn'
import styles from './HeaderView.module.css'
import { Icon } from './Icon'
import { Ring } from './Spinner'
import { useRequest } from './useRequest'

export interface HeaderViewProps {
  headerText?: string | undefined
  /** Called by the button "See All", which is shown only with this. It shows when that takes a while. */
  onSeeAll?: (() => void | Promise<void>) | undefined
  /** Shows a countdown, or a placeholder while `countdownDuration` isn't known. */
  showCountdown?: boolean | undefined
  /** Milliseconds until the countdown ends. */
  countdownDuration?: number | undefined
}

/** The title above a list. */
export const HeaderView = observer(function HeaderView({
  headerText,
  onSeeAll,
  showCountdown,
  countdownDuration,
}: HeaderViewProps) {
  const all = useRequest(async () => onSeeAll?.())
  return (
    <header className={styles.header}>
      <div className={styles.texts}>
        <h2 className={styles.title}>{headerText}</h2>
        {showCountdown && <EndsIn duration={countdownDuration} className={styles.ends} />}
      </div>
      {onSeeAll && (
        <button
          type="button"
          className={styles.all}
          aria-busy={all.isBusy || undefined}
          onClick={() => void all.send()}
        >
          {S.seeAll}
          {all.isBusy ? <Ring size={16} /> : <Icon name="chevron_right" size={16} />}
        </button>
      )}
    </header>
  )
})
