import { expect, test, type Page } from '@playwright/test'
import { openShop } from './openShop'
import { goOn, signIn, tab } from './shopper'

/** Runs a part of a visit, and names what the app has asked the shop meanwhile. */
async function askedDuring(page: Page, visit: () => Promise<unknown>): Promise<string[]> {
  const asked: string[] = []
  const note = (request: { method(): string; url(): string }) => {
    const [, route] = new URL(request.url()).pathname.split('/wp-json/')
    if (route) asked.push(`${request.method()} ${route}`)
  }
  page.on('request', note)
  await visit()
  await page.waitForTimeout(3000)
  page.off('request', note)
  return asked.toSorted()
}

test('a start, a cart of ten and its order cost the shop a few questions', async ({ page }) => {
  await openShop(page)
  // Whoever is signed in costs no more.
  await signIn(page)
  await tab(page, 'Home').click()
  await page.waitForTimeout(3000)
  const start = async () => {
    await page.goto('/')
    await page.getByRole('article').first().waitFor()
  }
  // The posts far down the page, and which phone gets push messages, go ahead where there is time.
  const deferred = new Set(['GET wp/v2/posts', 'POST api/plumo_user/update_user_profile'])
  const asked = (await askedDuring(page, start)).filter((request) => !deferred.has(request))
  expect(asked).toEqual(['GET dokan/v1/stores', 'GET wc/v2/plumo/cache'])

  await page.goto('/products?order=cheapest')
  const add = page.getByRole('button', { name: /^add to cart/i })
  await add.first().waitFor()
  // More products come as the list scrolls.
  const added = new Set<string>()
  while (added.size < 10) {
    const names = await add.evaluateAll((buttons) => buttons.map((button) => button.ariaLabel ?? ''))
    const next = names.find((name) => !added.has(name))
    if (next) await page.getByRole('button', { name: next, exact: true }).first().click()
    else await page.getByRole('article').last().scrollIntoViewIfNeeded()
    if (next) added.add(next)
  }
  await askedDuring(page, start)
  const openCart = async () => {
    await tab(page, 'Cart').click()
    await expect(page.getByRole('button', { name: 'Checkout' })).toBeVisible()
  }
  // Whether there are coupons to choose from counts for some hours.
  expect(await askedDuring(page, openCart)).toEqual(['GET wc/v2/coupons', 'GET wc/v3/products'])

  const checkOut = async () => {
    await page.getByRole('button', { name: 'Checkout' }).click()
    await goOn(page, 'Shipping', 'Review', 'Payment')
    await page.getByRole('button', { name: 'Place My Order' }).click()
    await expect(page.getByText("It's ordered!")).toBeVisible()
  }
  // Each store is asked how it ships its parcel. The prices are asked for with the taxes, or the two wouldn't match.
  const ordering = (await askedDuring(page, checkOut)).filter((request) => !/shipping_methods/.test(request))
  expect(ordering).toEqual([
    'GET wc/v3/products',
    'GET wc/v3/products',
    'POST api/plumo_order/create',
    'POST api/plumo_woo/payment_methods',
    'POST api/plumo_woo/taxes',
    'POST api/plumo_woo/taxes',
  ])
})

test('the page asks for the first products before the app has come, and the app not again', async ({
  page,
}) => {
  await openShop(page)
  const questions: string[] = []
  page.on('request', (request) => request.url().includes('plumo/cache') && questions.push(request.url()))
  const isAsked = page.waitForRequest('**/plumo/cache*')
  await page.route('**/code/*.js', async (route) => {
    await isAsked
    await route.continue()
  })
  await page.goto('/')
  await expect(page.getByRole('article').first()).toBeVisible()
  expect(questions).toHaveLength(1)

  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Languages' }).click()
  await page.getByRole('button', { name: 'German' }).click()
  await expect.poll(() => questions).toHaveLength(2)
  await page.goto('/')
  await tab(page, 'Konto').waitFor()
  expect(questions.slice(1)).toEqual([expect.stringContaining('lang=de'), expect.stringContaining('lang=de')])
})

test('whoever comes by a link loads the home page only on the way back', async ({ page }) => {
  const copies: string[] = []
  page.on('request', (request) => request.url().includes('plumo/cache') && copies.push(request.url()))
  await openShop(page, { plugin: 'missing' })
  const lists: string[] = []
  page.on('request', (request) => request.url().includes('v3/products?') && lists.push(request.url()))
  await page.goto('/products?order=cheapest')
  await page.waitForTimeout(3000)
  const ofHome = () => lists.filter((address) => !address.includes('orderby=price')).length
  // One may be asked for in the moment before the page covers the home page.
  expect(ofHome()).toBeLessThan(2)
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('tabpanel').getByRole('article').first()).toBeVisible()
  await expect.poll(ofHome).toBeGreaterThan(1)
  // A shop that keeps no copy of its home page ready has said so at the first start.
  expect(copies).toHaveLength(1)
})

test('a shop that never answers is given up, and asked again', async ({ page }) => {
  await openShop(page)
  await page.clock.install()
  const delay = (ms: number) => page.request.post('/demo-shop/delay', { data: { path: 'v3/products', ms } })
  await delay(600_000)
  await page.goto('/products?order=cheapest')
  const failure = page.getByText('The shop doesn’t answer. Please try again.')
  // Two tries of 15 seconds each.
  for (const seconds of [16, 2]) {
    await page.waitForTimeout(1000)
    await expect(failure).toBeHidden()
    await page.clock.fastForward(seconds * 1000)
  }
  await page.waitForTimeout(1000)
  await page.clock.fastForward(16_000)
  await expect(failure).toBeVisible()
  await delay(0)
  await page.getByRole('button', { name: 'Refresh' }).click()
  await expect(page.getByRole('article').first()).toBeVisible()
})
