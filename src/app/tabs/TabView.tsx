import { observer } from 'mobx-react-lite'
import { text } from '@/common/tools/read'
import { useModels } from '@/models/useModels'
import { tabTable } from './tabTable'

/** The first page of a tab. An unknown layout shows the home page. */
export const TabView = observer(function TabView({ index }: { index: number }) {
  const entry = useModels().app.appConfig?.TabBar[index]
  if (!entry) return null
  const View = tabTable.get(text(entry.layout) ?? '') ?? tabTable.get('home')
  return View && <View entry={entry} />
})
