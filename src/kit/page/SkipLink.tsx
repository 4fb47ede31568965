import { observer } from 'mobx-react-lite'
import { useContext } from 'react'
import { S } from '@/messages/S'
import { findShown } from '../offerFocus'
import { HasFoot } from './HasFoot'
import styles from './SkipLink.module.css'

const stops = ':is(button, input, a):enabled:not([tabindex="-1"])'

/**
 * Leads keyboards past what may have hundreds of stops, to what stays at the foot of the screen: the tabs, or the buttons
 * of the page. Shows only while it has the focus.
 */
export const SkipLink = observer(function SkipLink() {
  if (!useContext(HasFoot)) return null
  return (
    <button
      type="button"
      className={styles.link}
      onClick={() =>
        (findShown(`footer[data-foot] ${stops}`) ?? findShown(`nav[data-foot] ${stops}`))?.focus()
      }
    >
      {S.skipToFoot}
    </button>
  )
})
