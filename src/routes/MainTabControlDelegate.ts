import { makeAutoObservable, observableRef } from 'mobx'
import { printMistake } from '@/common/log'
import { isPage } from './address'
import { rootNavigator, type Navigator } from './Navigator'
import type { RouteName } from './routes'

export interface Tab {
  readonly layout: string
  readonly navigator: Navigator
}

/** The tabs of the main screen, to be switched from anywhere. */
class TabControl {
  tabs: readonly Tab[] = []
  index = 0
  /** The tab last tapped in the bar: a tap on it again leads back to its first page. */
  private lastTapped = 0

  constructor() {
    makeAutoObservable(this, { tabs: observableRef })
  }

  get current(): Tab | undefined {
    return this.tabs[this.index]
  }

  /** The shell calls this when it has built its tabs. The one that showed still does, wherever it stands now. */
  install(tabs: readonly Tab[]) {
    const shown = this.current?.layout
    this.tabs = tabs
    if (shown !== undefined && this.current?.layout !== shown)
      this.index = tabs.findIndex(({ layout }) => layout === shown)
    if (!this.current) this.index = 0
    this.lastTapped = this.index
  }

  /** Shows the tab with this layout, or else opens the page of that name over the tabs. */
  changeTab(layout: string) {
    const index = this.tabs.findLastIndex((tab) => tab.layout === layout)
    if (index >= 0) this.animateTo(index)
    // The side menu has "Shop" whatever tabs there are.
    else if (layout === 'home') showHome()
    else openScreen(`/${layout}`, rootNavigator)
  }

  animateTo(index: number) {
    if (this.tabs[index]) this.index = index
  }

  tap(index: number) {
    this.animateTo(index)
    if (index === this.lastTapped) this.current?.navigator.popToFirst()
    this.lastTapped = index
  }
}

export const MainTabControlDelegate = new TabControl()

/** Opens a page by the name that the shop's layout gives it. One that isn't there leads home. */
export function openScreen(name: string, navigator: Navigator): void {
  if (isPage(name)) return void navigator.pushNamed(name as RouteName, {} as never)
  printMistake(`[layout] no page is called "${name}"`)
  showHome()
}

/** Leaves whatever is open for the first page of the first tab. */
export function showHome(): void {
  rootNavigator.popToFirst()
  MainTabControlDelegate.animateTo(0)
  MainTabControlDelegate.current?.navigator.popToFirst()
}
