import { tabItems } from './storage/tabItems'

const item = 'confirmedOrder'

/** The order whose confirmation is open in this window, as JSON: a reload shows it again. */
export const confirmedOrder = {
  isOpen: (): boolean => tabItems.get(item) !== undefined,
  read: (): unknown => JSON.parse(tabItems.get(item) ?? 'null'),
  keep: (order: object): void => tabItems.set(item, JSON.stringify(order)),
  forget: (): void => tabItems.set(item),
}
