import { expect, test, type Page } from '@playwright/test'
import { openShop } from './openShop'

const scroller = (page: Page) => page.locator('[data-scroller]:visible')
const cards = (page: Page) => scroller(page).getByRole('article')
const places = (page: Page) => scroller(page).locator('[data-list] li')
const scrollToEnd = (page: Page) =>
  scroller(page).evaluate((element) => element.scrollTo({ top: element.scrollHeight }))

/** The prices on the cards that are rendered: those on the screen and around it. */
async function shownPrices(page: Page) {
  const texts = await cards(page)
    .getByText(/^(From )?[\d,]+ AED$/)
    .evaluateAll((prices) =>
      prices.filter((price) => !price.closest('s, del')).map((price) => price.textContent),
    )
  return texts.map((text) => Number(text.replaceAll(/\D/g, '')))
}

test('filter, order and page 2 agree; a product and a reload leave the list as it was', async ({ page }) => {
  await openShop(page)
  await page.goto('/products?order=cheapest')
  await page.getByRole('button', { name: 'Filter' }).click()
  const highest = page.getByRole('slider', { name: 'Highest price' })
  // It reaches further once the shop has told what its dearest product costs.
  await expect(highest).toHaveAttribute('max', '16')
  await highest.press('ArrowLeft')
  await highest.press('ArrowLeft')
  await page.getByRole('button', { name: 'Apply' }).click()
  const chip = page.getByRole('button', { name: 'Up to 3,000 AED' })
  await expect(chip).toBeVisible()

  await cards(page).first().waitFor()
  await expect(places(page)).toHaveCount(20)
  await scrollToEnd(page)
  await expect(places(page)).toHaveCount(40)
  await expect.poll(async () => (await shownPrices(page)).length).toBeGreaterThan(8)
  const prices = await shownPrices(page)
  expect(prices).toEqual(prices.toSorted((one, other) => one - other))

  const name = (await cards(page).nth(8).locator('button', { hasText: /./ }).first().textContent())!
  const card = cards(page).filter({ hasText: name }).first()
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  const place = await scroller(page).evaluate((element) => element.scrollTop)
  await card.click({ scroll: 'none' })
  await expect(page).toHaveURL(/product-detail/)
  await page.goBack()
  await expect(card).toBeVisible()
  expect(await scroller(page).evaluate((element) => element.scrollTop)).toBe(place)

  await page.reload()
  await cards(page).first().waitFor()
  await chip.click()
  await expect(chip).toBeHidden()
  await expect(page).toHaveURL('/products?order=cheapest')
})

test('a page that fails is asked for again, and none is skipped', async ({ page }) => {
  await openShop(page)
  const pages: (string | null)[] = []
  await page.route(/v3\/products\?/, (route) => {
    const number = new URL(route.request().url()).searchParams.get('page')
    pages.push(number)
    // The app tries each question twice.
    return number === '3' && pages.filter((one) => one === '3').length <= 2 ? route.abort() : route.continue()
  })
  await page.goto('/products?order=cheapest')
  await cards(page).first().waitFor()
  await expect(places(page)).toHaveCount(20)
  await scrollToEnd(page)
  await expect(places(page)).toHaveCount(40)
  await scrollToEnd(page)
  await page.getByRole('button', { name: 'Refresh' }).click()
  await expect(places(page)).toHaveCount(60)
  expect(pages.slice(0, 5)).toEqual(['1', '2', '3', '3', '3'])
})
