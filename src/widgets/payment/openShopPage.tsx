export interface ShopPage<T> {
  url: string
  title?: string
  /** Gets every address that the page goes to. The page closes with the first answer that isn't `undefined`. */
  readAddress?: (address: string) => T | undefined
}

/**
 * Shows a page of the shop's website inside the app. Answers what `readAddress` made of an address, or nothing when
 * the shopper closed the page.
 */
export function openShopPage<T = never>(_page: ShopPage<T>): Promise<T | undefined> {
  return Promise.reject(new Error('not built yet'))
}
