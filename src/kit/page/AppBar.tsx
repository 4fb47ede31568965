import { observer } from 'mobx-react-lite'
import { useContext, useState, type ReactNode } from 'react'
import { S } from '@/messages/S'
import { classes } from '../classes'
import { IconButton } from '../IconButton'
import styles from './AppBar.module.css'
import { PageHeading } from './PageHeading'
import { WayBack } from './WayBack'

interface AppBarProps {
  /** Large where there is no way back: on the first page of a tab. */
  title?: ReactNode
  /** In place of the title, which then is only for screen readers: a search field, or `null`. Has all the room there is. */
  middle?: ReactNode
  /** Runs in place of the way back. */
  onBack?: () => void
  /** "close" for a page that rose over the others. */
  backIcon?: 'arrow_left' | 'x'
  /** In place of the way back where there is none: on the first page of a tab. */
  home?: ReactNode
  /** `IconButton`s, mostly. */
  end?: ReactNode
  /** Lies on what is beneath it. */
  transparent?: boolean
  /** The title makes room while somebody types in the field below it. */
  folds?: boolean
  /** A second row: a search field, tabs. */
  children?: ReactNode
}

export const AppBar = observer(function AppBar({
  title,
  middle,
  onBack,
  backIcon = 'arrow_left',
  home,
  end,
  transparent,
  folds,
  children,
}: AppBarProps) {
  const stack = useContext(WayBack)
  // Only the first value counts: pages that open later change the stack, but not whether this one has a way back.
  const [covers] = useState(() => stack?.canPop ?? false)
  const back = onBack ?? (covers ? () => void stack?.pop() : undefined)
  return (
    <header className={classes(styles.bar, transparent && styles.transparent, folds && styles.folds)}>
      <div className={classes(styles.row, middle !== undefined ? styles.wide : !back && styles.first)}>
        <div className={styles.start}>
          {back ? (
            <IconButton
              icon={backIcon}
              label={S.back}
              look={transparent ? 'floating' : 'plain'}
              onClick={back}
            />
          ) : (
            home
          )}
        </div>
        {title && (
          <PageHeading className={middle === undefined ? styles.title : 'visually-hidden'}>
            {title}
          </PageHeading>
        )}
        {middle}
        <div className={styles.end}>{end}</div>
      </div>
      {children}
    </header>
  )
})
