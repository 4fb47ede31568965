import { beforeReload } from '@/common/reloadPage'
import { tabItems } from '@/common/storage/tabItems'
import { rootNavigator } from '@/routes'

const item = 'interruptedCheckout'

beforeReload.push(() => {
  if (rootNavigator.pages.some(({ name }) => name === '/checkout')) tabItems.set(item, 'true')
})

/** Whether the checkout was open when the app loaded itself anew: the cart then opens it again. Answers true once. */
export function takeInterruptedCheckout(): boolean {
  const wasOpen = tabItems.get(item) !== undefined
  tabItems.set(item)
  return wasOpen
}
