/*
 * Renders a list's title with two extras that don't depend on each other: a countdown and a link
 * to the whole list. The heading is rendered even without a text.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/generated/S'
import { Countdown } from '@/widgets/common/Countdown'
import { Icon } from '@/widgets/common/Icon'
import styles from './HeaderView.module.css'

interface HeaderViewProps {
  headerText?: string | undefined
  /** Shows the link "See All". */
  onSeeAll?: (() => void) | undefined
  /** The time left, in milliseconds; runs down beside the title. */
  countdownDuration?: number | undefined
}

/** The title above a list. */
export const HeaderView = observer(function HeaderView({
  headerText,
  onSeeAll,
  countdownDuration = 0,
}: HeaderViewProps) {
  // A duration of 0, which is also the default, hides the countdown. The label gets no time of its
  // own, as `Countdown` shows it beside the label; `trim` removes the space left over.
  return (
    <header className={styles.header}>
      <h2 className={styles.title}>{headerText}</h2>
      {countdownDuration > 0 && (
        <div className={styles.ends}>
          <span>{S.endsIn('').trim()}</span>
          <Countdown duration={countdownDuration} />
        </div>
      )}
      {onSeeAll && (
        <button type="button" className={styles.all} onClick={onSeeAll}>
          {S.seeAll}
          <Icon name="chevron_right" size={16} directional />
        </button>
      )}
    </header>
  )
})
