import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { number } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { Icon } from '@/kit/Icon'
import styles from './SearchBox.module.css'

interface SearchBoxProps {
  config: LayoutEntry
  children: ReactNode
  /** Without it the box is only to be looked at. */
  onClick?: () => void
}

/** A box like a search field. Its entry may set the corners and the shadow. */
export const SearchBox = observer(function SearchBox({ config, children, onClick }: SearchBoxProps) {
  const shadow = number(config.shadow)
  const look = {
    borderRadius: number(config.radius) ?? 30,
    '--blur': `${shadow ?? 15}px`,
    '--drop': `${shadow ?? 10}px`,
  }
  const content = (
    <>
      <Icon name="search" size={20} />
      <span className={styles.text}>{children}</span>
    </>
  )
  return onClick ? (
    <button type="button" className={styles.box} style={look} aria-label={S.search} onClick={onClick}>
      {content}
    </button>
  ) : (
    <div className={styles.box} style={look}>
      {content}
    </div>
  )
})
