import { observer } from 'mobx-react-lite'
import { Activity, useState, type ReactNode } from 'react'
import { MainTabControlDelegate, NavigatorView } from '@/routes'
import { MainLayout } from '../menu/MainLayout'
import styles from './MainTabs.module.css'
import { TabBar } from './TabBar'

/** The main screen: tabs with pages of their own, which stay as they were left. */
export const MainTabs = observer(function MainTabs() {
  const { tabs, index } = MainTabControlDelegate
  return (
    <MainLayout bar={<TabBar />}>
      {tabs.map((tab, i) => (
        <Layer key={tab.navigator.key} isShown={i === index}>
          <NavigatorView navigator={tab.navigator} />
        </Layer>
      ))}
    </MainLayout>
  )
})

/** Makes its content when it first shows, and keeps it while it is hidden. */
function Layer({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const [isMade, setMade] = useState(isShown)
  if (isShown && !isMade) setMade(true)
  return (
    isMade && (
      <Activity mode={isShown ? 'visible' : 'hidden'}>
        <div className={styles.layer}>{children}</div>
      </Activity>
    )
  )
}
