import type { ReactNode } from 'react'
import { advancedSettings, serverSettings } from '@/common/config'
import { MainTabControlDelegate } from './MainTabControlDelegate'
import { rootNavigator, type Navigator, type PageOptions, type RouteRest } from './Navigator'
import type { RouteName } from './routes'

/** Opens pages from outside a view. They cover the tab bar, unless the shop wants it to stay. */
export const VendeloNavigate = {
  push<T>(view: () => ReactNode, options?: PageOptions) {
    return navigator().push<T>(view, options)
  },
  pushNamed<N extends RouteName>(name: N, ...rest: RouteRest<N>) {
    return navigator().pushNamed(name, ...rest)
  },
}

function navigator(): Navigator {
  const keepTabBar = serverSettings.isBuilder || advancedSettings.AlwaysShowTabBar
  return (keepTabBar && MainTabControlDelegate.current?.navigator) || rootNavigator
}
