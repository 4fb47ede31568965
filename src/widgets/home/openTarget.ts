import { platform } from '@/common/platform'
import { openLink } from '@/common/tools/openLink'
import { filledText, type JsonRecord } from '@/common/tools/read'
import type { Product } from '@/models/entities/Product'
import { ProductModel } from '@/models/ProductModel'
import { MainTabControlDelegate, type Navigator, type RouteName } from '@/routes'
import { showSnackBar } from '@/widgets/common/showSnackBar'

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
  ['url', browse],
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

/** A page inside the phone app. A browser opens a tab for it: most websites refuse to be shown in a frame. */
async function browse(address: string): Promise<void> {
  if (!platform.isDevice || !/^https?:/i.test(address)) return launch(address)
  const { openShopPage } = await import('@/widgets/payment/openShopPage')
  await openShopPage({ url: address })
}

async function launch(address: string): Promise<void> {
  await openLink(address).catch((error: Error) => showSnackBar(error.message))
}
