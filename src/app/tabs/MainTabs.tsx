import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { useModels } from '@/models/useModels'
import { Layer, MainTabControlDelegate, type Navigator, NavigatorView, useAfterFirstLayout } from '@/routes'
import { lazyPart } from '@/kit/loading/lazyPart'
import { followAppLinks } from '../followAppLinks'
import { MainLayout } from '../menu/MainLayout'
import { TabBar, tabId } from './TabBar'

const PaymentNews = lazyPart(async () => (await import('@/screens/checkout/payment/PaymentNews')).PaymentNews)

/** The main screen: tabs with pages of their own, which stay as they were left. */
export const MainTabs = observer(function MainTabs() {
  const { tabs, index } = MainTabControlDelegate
  const { news } = useModels().payment
  useAfterFirstLayout(followAppLinks)
  return (
    <MainLayout
      bar={
        <>
          {news && <PaymentNews />}
          <TabBar />
        </>
      }
    >
      {tabs.map((tab, i) => (
        <Tab key={tab.navigator.key} navigator={tab.navigator} isShown={i === index} />
      ))}
    </MainLayout>
  )
})

/** Makes its content when it first shows, and keeps it while it is hidden. */
function Tab({ navigator, isShown }: { navigator: Navigator; isShown: boolean }) {
  const [isMade, setMade] = useState(isShown)
  if (isShown && !isMade) setMade(true)
  return (
    isMade && (
      <Layer isShown={isShown} role="tabpanel" aria-labelledby={tabId(navigator)}>
        <NavigatorView navigator={navigator} />
      </Layer>
    )
  )
}
