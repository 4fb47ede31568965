import { overlays } from '@/common/overlays'
import { platform } from '@/common/platform'
import { S } from '@/messages/S'
import { addressOf, MainTabControlDelegate, pageAt, rootNavigator, VendeloNavigate } from '@/routes'
import { askShopper } from '@/kit/overlays/askShopper'
import { backSteps } from './backSteps'
import { followEdgeSwipe } from './followEdgeSwipe'
import { followHistory } from './followHistory'

/** Leaves the app in the way of the browser or the phone. */
let leave = async () => {
  const { App } = await import('@capacitor/app')
  await App.exitApp()
}

/** One "back" for the phone's key, the browser's button and Escape. */
export async function followBack() {
  addEventListener('keydown', (event) => {
    // Open dialogs and text fields handle Escape themselves.
    const isFree = !event.defaultPrevented && !event.isComposing && !isField(event.target)
    if (event.key === 'Escape' && isFree) backWithin()
  })
  if (!platform.isDevice) {
    const leaveTab = followHistory({ place, back, forward })
    leave = async () => leaveTab()
    return
  }
  // iPhones have no such key.
  if (platform.kind === 'ios') followEdgeSwipe(backWithin)
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', back)
}

function steps() {
  const { current, index } = MainTabControlDelegate
  return backSteps({
    overlays: overlays.count,
    pages: rootNavigator.pages.length - 1,
    tab: current && { index, pages: current.navigator.pages.length - 1 },
  })
}

const nextStep = () => steps()[0] ?? 'leave'

/** Leaving is the browser's own business: it takes no entry of the history. */
function place() {
  const shown = rootNavigator.canPop ? rootNavigator : MainTabControlDelegate.current?.navigator
  return {
    steps: steps().filter((step) => step !== 'leave').length,
    page: shown?.pages.at(-1)?.key,
    tab: MainTabControlDelegate.index,
    address: addressOf(shown?.pages ?? []),
  }
}

function back() {
  switch (nextStep()) {
    case 'overlay':
      overlays.closeLast()
      break
    case 'page':
      rootNavigator.pop()
      break
    case 'tabPage':
      MainTabControlDelegate.current?.navigator.pop()
      break
    case 'firstTab':
      MainTabControlDelegate.animateTo(0)
      break
    case 'ask':
      void askToLeave()
      break
    case 'leave':
      void leave()
  }
}

/** A sheet or the checkout has the address of what lies below: it doesn't come back. */
function forward(tab: number) {
  const page = pageAt(location)
  if (location.pathname + location.search === place().address) MainTabControlDelegate.animateTo(tab)
  else if (page) void VendeloNavigate.pushNamed(page.name, page.args)
}

/** Goes back without ever asking to leave the app. */
function backWithin() {
  if (!['ask', 'leave'].includes(nextStep())) back()
}

async function askToLeave() {
  if (await askShopper({ title: S.areYouSure, text: S.doYouWantToExitApp })) await leave()
}

function isField(target: EventTarget | null) {
  return target instanceof HTMLElement && target.matches('input, textarea, select, [contenteditable]')
}
