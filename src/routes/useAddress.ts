import { runInAction } from 'mobx'
import { useContext, useEffect } from 'react'
import { shownPlaces } from './address'
import type { RouteName, Routes } from './routes'
import { NearestPage } from './useNavigator'

/**
 * For a page that the shopper changes: its address opens it as it is by now, not as it was opened. The first page of a
 * tab opens from there as a page over the tabs.
 */
export function useAddress<N extends RouteName>(name: N, args: Routes[N]): void {
  const key = useContext(NearestPage)?.key
  useEffect(() => {
    if (key !== undefined) runInAction(() => shownPlaces.set(key, { name, args }))
  })
  useEffect(() => () => void (key !== undefined && runInAction(() => shownPlaces.delete(key))), [key])
}
