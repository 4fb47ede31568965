/*
 * Draws a button in the shape of a search field, styled from a `SearchBoxLook`; what a tap does is
 * up to `onClick`.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import { Icon } from '@/kit/Icon'
import type { SearchBoxLook } from './readSearchBox'
import styles from './SearchBox.module.css'

interface SearchBoxProps {
  look: SearchBoxLook
  children: ReactNode
  onClick: () => void
}

/** A box that looks like a search field. Nobody can type into it. */
export const SearchBox = observer(function SearchBox({ look, children, onClick }: SearchBoxProps) {
  const style = {
    borderRadius: look.radius,
    '--blur': `${look.shadowBlur}px`,
    '--drop': `${look.shadowOffset}px`,
  }
  // The label is needed only for an empty box, which would have no name for screen readers.
  // Otherwise the content names the button.
  return (
    <button
      type="button"
      className={styles.box}
      style={style}
      aria-label={children ? undefined : S.search}
      onClick={onClick}
    >
      <Icon name="search" size={20} />
      <span className={styles.text}>{children}</span>
    </button>
  )
})
