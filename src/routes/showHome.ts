import { MainTabControlDelegate } from './MainTabControlDelegate'
import { rootNavigator } from './Navigator'

/** Leaves whatever is open for the first page of the first tab. */
export function showHome(): void {
  rootNavigator.popToFirst()
  MainTabControlDelegate.animateTo(0)
  MainTabControlDelegate.current?.navigator.popToFirst()
}
