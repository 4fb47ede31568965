import { compareStructural, reaction } from 'mobx'
import type { LayoutModel } from '@/models/LayoutModel'
import { MainTabControlDelegate, Navigator, rootNavigator, type Tab } from '@/routes'
import { TabView } from './TabView'

/**
 * Makes the tabs of the main screen, each with a stack of its own: new ones for a new main screen, and when the shop's
 * configuration names others. Those that it still names stay as they are, with the pages that are open in them.
 */
export function keepTabs(model: Pick<LayoutModel, 'appConfig'>) {
  let made: number | undefined
  return reaction(
    () => {
      const main = rootNavigator.pages.find(({ name }) => name === '/dashboard')
      const tabBar = main && model.appConfig?.TabBar
      return { screen: main?.key, layouts: tabBar?.map(({ layout }) => layout) ?? [] }
    },
    ({ screen, layouts }) => {
      const kept = screen === made ? [...MainTabControlDelegate.tabs] : []
      made = screen
      const keep = (layout: string) => {
        const place = kept.findIndex((tab) => tab.layout === layout)
        return place < 0 ? undefined : kept.splice(place, 1)[0]
      }
      MainTabControlDelegate.install(layouts.map((layout) => keep(layout) ?? newTab(layout)))
    },
    { equals: compareStructural },
  )
}

function newTab(layout: string): Tab {
  const navigator: Navigator = new Navigator(() => <TabView navigator={navigator} />)
  return { layout, navigator }
}
