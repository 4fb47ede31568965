import { filledText, type JsonRecord } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import { ProductModel } from '@/models/ProductModel'
import { MainTabControlDelegate, type Navigator, type RouteName } from '@/routes'
import { launch } from '@/kit/launch'
import { openWebPage } from '@/widgets/payment/openWebPage'

type Open = (value: string, navigator: Navigator) => void | Promise<void>

const overAll = { style: 'dialog' } as const

/** What each key of a target opens. The first that is there decides; a link that leaves the app lets others follow. */
const ways: readonly [key: string, open: Open][] = [
  ['product', (id, navigator) => void navigator.pushNamed('/product-detail', { id }, overAll)],
  ['tab', (layout) => MainTabControlDelegate.changeTab(layout)],
  // The shop names the screen: one that isn't there opens the home page.
  ['screen', (name, navigator) => void navigator.pushNamed(name as RouteName, {} as never)],
  ['url_launch', launch],
  ['blog', (id, navigator) => void navigator.pushNamed('/detail-blog', { id }, overAll)],
  ['blog_category', (category, navigator) => void navigator.pushNamed('/blogs', { category }, overAll)],
  ['coupon', (code, navigator) => void navigator.pushNamed('/coupons', { code }, overAll)],
  ['vendor', (id, navigator) => void navigator.pushNamed('/store-detail', { id })],
  ['url', (address) => openWebPage(address)],
]

/**
 * Opens what a banner, an icon or a story leads to, on the stack of pages that it stands in. `products` are those of a
 * list that are known already.
 */
export async function openTarget(
  target: JsonRecord,
  navigator: Navigator,
  products?: readonly Product[],
): Promise<void> {
  for (const [key, open] of ways) {
    const value = filledText(target[key])
    if (value === undefined) continue
    await open(value, navigator)
    if (key !== 'url_launch') return
  }
  if (products || ['category', 'tag', 'location'].some((key) => filledText(target[key])))
    ProductModel.showList({ config: target, products })
}
