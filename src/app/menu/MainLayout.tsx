import { observer } from 'mobx-react-lite'
import { useEffect, type ReactNode } from 'react'
import { isDisplayDesktop } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { sideMenu } from '@/routes'
import { ErrorBoundary } from '@/kit/loading/ErrorBoundary'
import { lazyView } from '@/kit/loading/lazyView'
import { ReloadApp } from '@/kit/loading/ReloadApp'
import { Sheet } from '@/kit/overlays/Sheet'
import { HasFoot } from '@/kit/page/HasFoot'
import { nextScreens } from '../lazyScreen'
import styles from './MainLayout.module.css'

const MenuBar = lazyView(async () => (await import('./MenuBar')).MenuBar)

/** Should its code not come, the rest of the app stays. */
const Menu = () => (
  <ErrorBoundary fallback={<ReloadApp />}>
    <MenuBar />
  </ErrorBoundary>
)

interface Props {
  /** The bar of tabs; the open side menu takes its place. */
  bar: ReactNode
  children: ReactNode
}

/** On a desktop the menu stands beside the content; elsewhere it slides in as a drawer. */
export const MainLayout = observer(function MainLayout({ bar, children }: Props) {
  const isDesktop = isDisplayDesktop()
  const { isColumnOpen, isDrawerOpen, closeDrawer } = sideMenu

  // Loads the menu's code ahead, so that the menu opens without a delay.
  useEffect(() => void nextScreens().then(() => MenuBar.fetch().catch(() => undefined)), [])

  return (
    <div className={styles.layout} data-menu={isDesktop && isColumnOpen ? 'open' : 'closed'}>
      {isDesktop ? (
        <aside className={styles.menu} aria-label={S.drawerLabel} inert={!isColumnOpen}>
          <Menu />
        </aside>
      ) : (
        <Sheet from="start" label={S.drawerLabel} open={isDrawerOpen} onClose={closeDrawer}>
          <Menu />
        </Sheet>
      )}
      <div className={styles.main}>
        {/* The keyboard goes on from a tab to its page. */}
        <div className={styles.bar}>{bar}</div>
        <main className={styles.content}>
          <HasFoot value>{children}</HasFoot>
        </main>
      </div>
    </div>
  )
})
