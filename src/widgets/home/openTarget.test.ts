/*
 * Follows a tapped item from its raw entry through `readTarget` and `openTarget` to the page, tab
 * or browser window that it opens. The root navigator, the tabs and `platform` are shared by the
 * tests, so they are set back after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { serverSettings } from '@/common/config'
import { platform } from '@/common/platform'
import type { JsonRecord } from '@/common/tools/read'
import { MainTabControlDelegate, Navigator, rootNavigator } from '@/routes'
import { openTarget } from './openTarget'
import { readCategoryTarget, readTarget } from './readTarget'

/**
 * An item without a target becomes an empty one, which opens nothing.
 */
const tap = (item: JsonRecord) => openTarget(readTarget(item) ?? {}, rootNavigator)

/**
 * Stands for `window.open` and records its calls.
 */
const opened = vi.fn()

beforeEach(() => {
  vi.stubGlobal('window', { open: opened })
  // Only these two tabs exist, so a `tab` with another name can't switch to one.
  MainTabControlDelegate.install([
    { layout: 'home', navigator: new Navigator() },
    { layout: 'search', navigator: new Navigator() },
  ])
})
// Without this, pages, the chosen tab and recorded calls would leak into the next test. The rows
// that open nothing expect the '/dashboard' set here.
afterEach(() => {
  vi.unstubAllGlobals()
  opened.mockClear()
  platform.isDevice = false
  rootNavigator.reset('/dashboard')
  MainTabControlDelegate.animateTo(0)
})

// Some rows carry two keys to show which one wins: a product before a category, a blog before a
// `url`. An empty category gives way to the tag.
test.each([
  [{ product: 12, category: 3 }, '/product-detail', { id: '12' }],
  [{ screen: '/wishlist' }, '/wishlist', {}],
  [{ blog: 7, url: 'https://shop.example' }, '/detail-blog', { id: '7' }],
  [{ blog_category: 4 }, '/blogs', { category: '4' }],
  [{ coupon: 'SUMMER' }, '/coupons', { code: 'SUMMER' }],
  [{ vendor: 2 }, '/store-detail', { id: '2' }],
  [{ category: 15, name: 'Bags' }, '/products', { category: '15', title: 'Bags' }],
  [{ category: '', tag: 31, name: 'Summer' }, '/products', { tag: '31', title: 'Summer' }],
  [{ product: '', name: 'Nothing' }, '/dashboard', {}],
  [{ tab: 'wishlist' }, '/wishlist', {}],
  [{ tab: 'blgo' }, '/dashboard', {}],
  [{ screen: '/blgo' }, '/dashboard', {}],
])('%j opens %s', async (target, name, args) => {
  await tap(target)
  expect(rootNavigator.pages.at(-1)).toMatchObject({ name, args })
})

// `readTarget` finds nothing in these items; `readCategoryTarget` does.
test.each([{ onSale: true }, { featured: true }])(
  '%j opens a list from an icon, and nothing from a banner',
  async (item) => {
    expect(readTarget(item)).toBeUndefined()
    await openTarget(readCategoryTarget(item), rootNavigator)
    expect(rootNavigator.pages.at(-1)).toMatchObject({ name: '/products', args: item })
  },
)

test('a tab goes before everything but a product', async () => {
  await tap({ tab: 'search', screen: '/wishlist', url_launch: 'https://shop.example' })
  expect(MainTabControlDelegate.current?.layout).toBe('search')
  expect(opened).not.toHaveBeenCalled()
})

test('a link that leaves the app lets the next key follow; one that is no web address is refused', async () => {
  await tap({ url_launch: 'https://shop.example', blog: 7 })
  expect(opened).toHaveBeenCalledWith('https://shop.example', '_blank', expect.anything())
  expect(rootNavigator.pages.at(-1)?.name).toBe('/detail-blog')

  // Forgets the call from the first half, so that the next check sees only the second tap.
  opened.mockClear()
  await tap({ url: 'javascript:alert(1)' })
  expect(opened).not.toHaveBeenCalled()
})

test('a page of the shop shows inside the phone app, and beside it in a browser', async () => {
  const page = { url: new URL('about', serverSettings.url).href }
  await tap(page)
  expect(opened).toHaveBeenCalledOnce()

  platform.isDevice = true
  // This tap isn't awaited; the test polls for the second page instead, for up to 5000
  // milliseconds. The call count stays at one, from the browser tap before.
  void tap(page)
  await vi.waitFor(() => expect(rootNavigator.pages).toHaveLength(2), 5000)
  expect(opened).toHaveBeenCalledOnce()
})
