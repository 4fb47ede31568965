import { expect, test, type Page } from '@playwright/test'
import { changeShop, openShop } from './openShop'
import { letGo, openProduct, tab } from './shopper'

const meanwhile = (page: Page, data: object) => page.request.post('/demo-shop/meanwhile', { data })

/** Comes back to the app, which was in the background for two hours. */
async function comeBack(page: Page) {
  await meanwhile(page, { hours: 2 })
  await page.clock.fastForward('02:00:00')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
}

test('whoever comes back after hours sees the prices, the cart and the home page of now', async ({
  page,
}) => {
  const saying = (title: string) => ({ layout: { HorizonLayout: [{ layout: 'header_text', title }] } })
  const costs = (price: number) => meanwhile(page, { product: { name: 'Counsel Briefcase', price } })
  await page.clock.install()
  await openShop(page, saying('Spring'))
  await openProduct(page, 'counsel-briefcase')
  await expect(page.getByText('1,250 AED').first()).toBeVisible()
  await changeShop(page, saying('Summer'))
  await costs(990)
  await comeBack(page)
  await expect(page.getByText('990 AED').first()).toBeVisible()

  await page.getByRole('button', { name: 'Add To Cart', exact: true }).click()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByText('Summer')).toBeVisible()
  await tab(page, 'Cart').click()
  const line = page.getByRole('article')
  await expect(line).toContainText('990 AED')
  // By now another page covers the cart.
  await tab(page, 'Home').click()
  await costs(880)
  await comeBack(page)
  await tab(page, 'Cart').click()
  await expect(line).toContainText('880 AED')

  await page.request.post('/demo-shop/push', { data: { title: 'Sale', body: 'Today only' } })
  await page.getByRole('button', { name: 'Show Details' }).click()
  await comeBack(page)
  await expect(page.getByRole('listitem')).toContainText('2 hours ago')
})

test('whoever comes back after hours gets the new build, also where the server keeps the files of the old one', async ({
  page,
}) => {
  await page.clock.install()
  await openShop(page)
  const newPage = '<script type="module" src="/code/new.js"></script>'
  await page.route('/', (route) =>
    route.request().isNavigationRequest() ? route.fallback() : route.fulfill({ body: newPage }),
  )
  const reload = page.waitForEvent('domcontentloaded')
  await comeBack(page)
  await reload
})

for (const { news, seen, anchors } of [
  { news: { layout: 'header_text', title: 'Sale' }, seen: 'Spring', anchors: true },
  { news: { layout: 'card', name: 'Sale' }, seen: 'Winter', anchors: false },
])
  test(`a section that the owner adds above moves nothing under whoever looks at ${seen}, in ${anchors ? 'Chromium' : 'Safari'}`, async ({
    page,
  }) => {
    const lists = ['Spring', 'Summer', 'Autumn', 'Winter'].map((name) => ({ layout: 'card', name }))
    const list = page.getByRole('heading', { name: seen })
    if (!anchors) await page.addInitScript(letGo)
    await page.clock.install()
    await openShop(page, { layout: { HorizonLayout: lists } })
    await list.evaluate((heading) => heading.scrollIntoView())
    const place = async () => Math.round((await list.boundingBox())!.y)
    const before = await place()
    await changeShop(page, { layout: { HorizonLayout: [news, ...lists] } })
    await comeBack(page)
    await expect(page.getByText('Sale', { exact: true })).toBeAttached()
    expect(Math.abs((await place()) - before)).toBeLessThan(2)
  })
