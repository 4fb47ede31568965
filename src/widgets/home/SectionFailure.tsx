import { observer } from 'mobx-react-lite'
import { useContext, type ReactNode } from 'react'
import { S } from '@/messages/S'
import { RefreshButton } from '@/kit/loading/RefreshButton'
import styles from './SectionFailure.module.css'
import { HomeProductsContext } from './useSectionProducts'

/**
 * The error message of a section whose products failed to load, with a retry button. It covers the placeholders, so
 * that the page keeps its layout.
 */
export const SectionFailure = observer(function SectionFailure({ children }: { children: ReactNode }) {
  const home = useContext(HomeProductsContext)
  return (
    <div className={styles.place}>
      <div className={styles.shapes} inert>
        {children}
      </div>
      <div className={styles.message} role="alert">
        <p>{S.loadFail}</p>
        <RefreshButton size="s" onRetry={() => home?.retry()} />
      </div>
    </div>
  )
})
