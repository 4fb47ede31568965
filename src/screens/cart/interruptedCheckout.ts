import { tabItems } from '@/common/storage/tabItems'

const item = 'interruptedCheckout'

/** A checkout that was open when the app had to reload. It opens again from the cart. */
export const interruptedCheckout = {
  keep: (): void => tabItems.set(item, 'true'),
  /** Answers true once. */
  take(): boolean {
    const isKept = tabItems.get(item) !== undefined
    tabItems.set(item)
    return isKept
  },
}
