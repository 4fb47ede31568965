import { observer } from 'mobx-react-lite'
import { printMistake } from '@/common/log'
import { useModels } from '@/models/useModels'
import { tabTable } from './tabTable'

/** The first page of a tab. An unknown layout shows the home page. */
export const TabView = observer(function TabView({ index }: { index: number }) {
  const tab = useModels().app.appConfig?.TabBar[index]
  if (!tab) return null
  if (!tabTable.has(tab.layout)) printMistake(`[layout] no tab is called "${tab.layout}"`)
  const View = tabTable.get(tab.layout) ?? tabTable.get('home')
  return View && <View entry={tab.entry} />
})
