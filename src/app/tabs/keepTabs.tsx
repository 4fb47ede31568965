import { compareStructural, reaction } from 'mobx'
import type { AppModel } from '@/models/AppModel'
import { MainTabControlDelegate, Navigator, rootNavigator } from '@/routes'
import { TabView } from './TabView'

/**
 * Makes the tabs of the main screen, each with a stack of its own: new ones for a new main screen, and
 * when the shop's configuration names others. New labels or settings leave them as they are.
 */
export function keepTabs(app: AppModel) {
  return reaction(
    () => {
      const main = rootNavigator.pages.find(({ name }) => name === '/dashboard')
      const tabBar = main && app.layout.appConfig?.TabBar
      return { screen: main?.key, layouts: tabBar?.map(({ layout }) => layout) ?? [] }
    },
    ({ layouts }) =>
      MainTabControlDelegate.install(
        layouts.map((layout, i) => ({ layout, navigator: new Navigator(() => <TabView index={i} />) })),
      ),
    { equals: compareStructural },
  )
}
