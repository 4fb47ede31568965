import { makeAutoObservable } from 'mobx'
import { isDisplayDesktop } from '@/common/tools/screen'

/** The side menu: a drawer over the tabs, or on a desktop a column beside them. */
class SideMenu {
  isDrawerOpen = false
  isColumnOpen = true

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** What the menu button does. */
  toggle() {
    if (isDisplayDesktop()) this.isColumnOpen = !this.isColumnOpen
    else this.isDrawerOpen = true
  }

  closeDrawer() {
    this.isDrawerOpen = false
  }

  /** Leaves the room to a list of products, which has a column of its own for its filter. */
  makeRoom() {
    if (isDisplayDesktop()) this.isColumnOpen = false
    else this.isDrawerOpen = false
  }
}

export const sideMenu = new SideMenu()
