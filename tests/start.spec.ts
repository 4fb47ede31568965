import { expect, test } from '@playwright/test'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { changeShop, openShop } from './openShop'
import { addToCart, signIn, tab } from './shopper'

/** The shop's layout, and the copy of it that has all products. */
const layouts = /config_|plumo\/cache/

test('what could not be loaded says so, and comes at the next try', async ({ page }) => {
  const failure = page.getByRole('heading', { name: 'This could not be loaded' })
  const refresh = page.getByRole('button', { name: 'Refresh' })

  await page.route(layouts, (route) => route.abort())
  await page.goto('/')
  await expect(failure).toBeVisible()
  await page.unroute(layouts)
  await refresh.click()
  await expect(page.getByRole('button', { name: 'Skip' })).toBeVisible()

  await page.route('**/code/{Cart,Products}Screen*.js', (route) => route.abort())
  await openShop(page)
  await page.getByRole('button', { name: 'See All' }).first().click()
  await expect(failure).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await tab(page, 'Cart').click()
  await expect(failure).toBeVisible()
  await page.context().setOffline(true)
  await refresh.click()
  await expect(page.getByText('No internet connection').first()).toBeVisible()
  await page.unroute('**/code/{Cart,Products}Screen*.js')
  await page.context().setOffline(false)
  await expect(page.getByText('Your cart is empty')).toBeVisible()
})

for (const [file, name] of [
  ['**/code/index-*.js', 'the script'],
  ['**/code/showApp-*.css', 'the look'],
  ['**/code/showApp-*.js', 'the views'],
] as const)
  test(`the app opens once the server has ${name} of a page that came without`, async ({ page }) => {
    await page.route(file, (route) => route.fulfill({ status: 404 }))
    const isLost = page.waitForResponse(file)
    await page.goto('/')
    await isLost
    await page.waitForResponse(file)
    await page.unroute(file)
    const skip = page.getByRole('button', { name: 'Skip' })
    await expect(skip).toBeVisible()
    await expect(skip).toHaveCSS('cursor', 'pointer')
  })

test('the app opens although a first file neither comes nor fails', async ({ page }) => {
  await page.route('**/code/showApp-*.js', () => {}, { times: 1 })
  await page.clock.install()
  await page.goto('/', { waitUntil: 'commit' })
  await expect(async () => {
    await page.clock.fastForward('01:00')
    await expect(page.getByRole('button', { name: 'Skip' })).toBeVisible({ timeout: 1000 })
  }).toPass()
})

test('whoever comes with "www." goes on at the shop’s own address', async ({ page, baseURL }) => {
  await openShop(page, { env: { VITE_SHOP_URL: baseURL! } })
  const www = baseURL!.replace('//', '//www.')
  await page.context().addCookies([{ name: 'demo-shop', value: test.info().testId, url: www }])
  await page.goto(`${www}/products?order=cheapest`)
  await expect(page).toHaveURL(`${baseURL}/products?order=cheapest`)
})

test('the home page of a shop with PHP warnings comes at once, as that of any other', async ({ page }) => {
  const lists: string[] = []
  await page.route('**/wp-json/**', async (route) => {
    if (route.request().url().includes('v3/products')) lists.push(route.request().url())
    // WordPress keeps them to itself where JSON is asked for.
    if ((await route.request().headerValue('Accept')) === 'application/json') return route.continue()
    const response = await route.fetch()
    await route.fulfill({ response, body: `${await response.text()}<br />\n<b>Warning</b>: …` })
  })
  await openShop(page)
  await expect(page.getByRole('article').first()).toBeVisible()
  expect(lists).toEqual([])
})

test('a slow line may take half a minute for the first products', async ({ page, baseURL }) => {
  let arrive = () => {}
  const rest = new Promise<void>((resolve) => (arrive = resolve))
  const line = createServer(async ({ url = '' }, response) => {
    const answer = await (await fetch(`${baseURL}${url}`)).text()
    response.write(answer.slice(0, 1000))
    await rest
    response.end(answer.slice(1000))
  }).listen(0)
  const { port } = line.address() as AddressInfo
  await page.route('**/plumo/cache*', (route) => {
    const { pathname, search } = new URL(route.request().url())
    return route.continue({ url: `http://localhost:${port}${pathname}${search}` })
  })
  await page.clock.install()
  await page.addInitScript(() => {
    // Else it would follow the clock of the computer.
    AbortSignal.timeout = (time) => {
      const limit = new AbortController()
      setTimeout(() => limit.abort(), time)
      return limit.signal
    }
  })
  const answer = page.waitForResponse('**/plumo/cache*')
  await page.goto('/', { waitUntil: 'commit' })
  const request = (await answer).request()
  const isWhole = new Promise((tell) => {
    page.on('requestfinished', (ended) => ended === request && tell(true))
    page.on('requestfailed', (ended) => ended === request && tell(false))
  })
  await page.clock.fastForward('00:30')
  arrive()
  expect(await isWhole).toBe(true)
  line.close()
})

test('a page whose code does not come offers another try, and still opens once it is there', async ({
  page,
}) => {
  let send = () => {}
  const isSent = new Promise<void>((resolve) => (send = resolve))
  await page.route('**/code/SearchScreen*.js', (route) => isSent.then(() => route.continue()))
  await openShop(page)
  await page.clock.install()
  await tab(page, 'Search').click()
  await page.clock.fastForward('00:16')
  await expect(page.getByRole('button', { name: 'Refresh' })).toBeVisible()
  send()
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('a part that is lost on the way takes nothing else along', async ({ page }) => {
  await page.route('**/code/{UnreadMessages,MenuBar}*.js', (route) => route.abort())
  await openShop(page)
  const isLost = page.waitForEvent('requestfailed', (request) => request.url().includes('UnreadMessages'))
  await signIn(page)
  await isLost
  await tab(page, 'Home').click()
  await page.getByRole('button', { name: 'Open navigation menu' }).click()
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Refresh' })).toBeVisible()
  await page.keyboard.press('Escape')
  await tab(page, 'Account').click()
  await expect(page.getByRole('button', { name: 'Update Profile' })).toBeVisible()
})

for (const [trouble, breakDatabase] of [
  [
    'keeps nothing',
    () => {
      IDBDatabase.prototype.transaction = () => {
        throw new DOMException('The database connection is closing', 'InvalidStateError')
      }
    },
  ],
  [
    'has a database that never answers',
    () => void (IDBFactory.prototype.open = () => new EventTarget() as IDBOpenDBRequest),
  ],
] as const) {
  test(`the app opens although the device ${trouble}`, async ({ page }) => {
    await openShop(page)
    await page.addInitScript(breakDatabase)
    await page.reload()
    await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
    await addToCart(page, 'mantel-clock')
    await tab(page, 'Cart').click()
    await expect(page.getByRole('listitem').getByRole('heading')).toHaveText(['Mantel Clock'])
  })
}

/** A home page with a list of products below this title. */
const saying = (name: string) => ({
  layout: { HorizonLayout: [{ layout: 'twoColumn', name, page: 1, limit: 10 }] },
})

/** Runs in the page: counts the answers of the shop that the device keeps for the next start. */
function countLastAnswers(): Promise<number> {
  return new Promise((done) => {
    indexedDB.open('storefront').onsuccess = ({ target }) => {
      const database = (target as IDBOpenDBRequest).result
      const items = database.transaction('texts').objectStore('texts')
      items.count(IDBKeyRange.bound('lastAnswers/', 'lastAnswers/~')).onsuccess = ({ target }) => {
        database.close()
        done((target as IDBRequest<number>).result)
      }
    }
  })
}

for (const [trouble, now, fails] of [
  ['comes late', 'Spring', 0],
  ['fails', 'Spring', 9],
  ['has changed', 'Summer', 0],
  ['has changed, and fails', 'Summer', 9],
] as const)
  test(`whoever returns sees products all the time, also when the home page ${trouble}`, async ({ page }) => {
    await openShop(page, saying('Spring'))
    await expect(page.getByRole('article').first()).toBeVisible()
    // The layout and the home page are stored in a quiet moment.
    await expect.poll(() => page.evaluate(countLastAnswers)).toBe(2)
    await changeShop(page, saying(now))
    await page.request.post('/demo-shop/delay', { data: { path: 'plumo/cache', ms: 2000 } })
    await page.request.post('/demo-shop/fail', { data: { path: 'plumo/cache', times: fails } })
    await page.addInitScript(() => {
      const seen = new Set<string>()
      const look = () => {
        const title = document.querySelector('[data-layout] h2')?.textContent
        if (title) seen.add(document.querySelector('article') ? title : `${title} without products`)
        requestAnimationFrame(look)
      }
      look()
      Object.assign(globalThis, { seen })
    })
    const isAnswered = page.waitForResponse((reply) =>
      reply.url().includes(fails ? 'v3/products' : 'plumo/cache'),
    )
    await page.reload()
    await expect(page.getByText('Spring')).toBeVisible()
    await isAnswered
    await expect(page.getByText(now)).toBeVisible()
    await page.waitForTimeout(300)
    expect(await page.evaluate('[...seen]')).toEqual([...new Set(['Spring', now])])
  })

test('the splash leaves, however late React draws the first page', async ({ page }) => {
  await openShop(page)
  await page.addInitScript(() => {
    // React begins its work with a message to itself.
    const { postMessage } = MessagePort.prototype
    MessagePort.prototype.postMessage = function (...message: [unknown]) {
      setTimeout(() => postMessage.apply(this, message), 1000)
    }
  })
  await page.reload()
  await page
    .getByRole('button', { name: /^Save to Wishlist/ })
    .first()
    .click()
})
