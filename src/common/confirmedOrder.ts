import { tabItems } from './storage/tabItems'

const item = 'confirmedOrder'

/** The order whose confirmation is open in this window, as JSON: a reload shows it again, and so does the way back. */
export const confirmedOrder = {
  read: (): unknown => JSON.parse(tabItems.get(item) ?? 'null') ?? undefined,
  /** Without the address, which the page doesn't show. */
  keep: (order: object): void => tabItems.set(item, JSON.stringify({ ...order, billing: undefined })),
  forget: (): void => tabItems.set(item),
}
