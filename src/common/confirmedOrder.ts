import { tabItems } from './storage/tabItems'

const item = 'confirmedOrder'

/** The order whose confirmation is open in this window, as JSON: a reload shows it again, and so does the way back. */
export const confirmedOrder = {
  /** Whoever has typed an address, or followed a link, wants to see that. */
  isWanted: (): boolean => {
    const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
    return confirmedOrder.isOpen() && visit?.type !== 'navigate'
  },
  isOpen: (): boolean => tabItems.get(item) !== undefined,
  read: (): unknown => JSON.parse(tabItems.get(item) ?? 'null'),
  keep: (order: object): void => tabItems.set(item, JSON.stringify(order)),
  forget: (): void => tabItems.set(item),
}
