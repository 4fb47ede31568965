import { observer } from 'mobx-react-lite'
import { printMistake } from '@/common/log'
import { flag } from '@/common/tools/read'
import { useModels } from '@/models/useModels'
import { MainTabControlDelegate, type Navigator } from '@/routes'
import { lazyPart } from '@/kit/loading/lazyPart'
import { PageCorner } from '@/kit/page/Page'
import { tabTable } from './tabTable'

const SmartChat = lazyPart(async () => (await import('@/widgets/contact/SmartChat')).SmartChat)

/**
 * The first page of a tab: the home page when its layout is missing or unknown. With `showChat` the ways to reach the
 * shop are in its corner.
 */
export const TabView = observer(function TabView({ navigator }: { navigator: Navigator }) {
  // The owner may have put other tabs before it since.
  const place = MainTabControlDelegate.tabs.findIndex((tab) => tab.navigator === navigator)
  const tab = useModels().app.layout.appConfig?.TabBar[place]
  if (!tab) return null
  if (tab.layout && !tabTable.has(tab.layout)) printMistake(`[layout] no tab is called "${tab.layout}"`)
  const View = tabTable.get(tab.layout) ?? tabTable.get('home')
  return (
    View && (
      <PageCorner value={flag(tab.entry.showChat) ? <SmartChat /> : undefined}>
        <View entry={tab.entry} />
      </PageCorner>
    )
  )
})
