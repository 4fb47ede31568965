import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { EndsIn } from './EndsIn'
import styles from './HeaderView.module.css'
import { Icon } from './Icon'

export interface HeaderViewProps {
  headerText?: string | undefined
  /** Called by the button "See All", which is shown only with this. */
  onSeeAll?: (() => void) | undefined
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
  return (
    <header className={styles.header}>
      <div className={styles.texts}>
        <h2 className={styles.title}>{headerText}</h2>
        {showCountdown && <EndsIn duration={countdownDuration} className={styles.ends} />}
      </div>
      {onSeeAll && (
        <button type="button" className={styles.all} onClick={onSeeAll}>
          {S.seeAll}
          <Icon name="chevron_right" size={16} />
        </button>
      )}
    </header>
  )
})
