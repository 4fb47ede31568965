import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { tab } from './shopper'

/** What a shopper taps on the way, and the product at its end. */
const roads: Record<string, [steps: string[], product: string]> = {
  card: [['Home & Living', 'Plants', 'House Plants', 'Leafy Plants 2 items'], 'Kentia Palm'],
  column: [['Backpacks'], 'Commuter Roll-Top'],
  grid: [['Kitchen'], 'Enamel Teapot'],
  subCategories: [['Bath'], 'Claw-Foot Bathtub'],
  sideMenu: [['Music'], 'Snare Drum Parade'],
  sideMenuWithSub: [['Shoes', 'Boots'], 'Puddle Boots'],
  animation: [['Hats & Scarves'], 'Six-Panel Cap'],
}

for (const [categoryLayout, [steps, product]] of Object.entries(roads)) {
  test(`the categories as "${categoryLayout}" lead to a product`, async ({ page }) => {
    await openShop(page, { layout: { TabBar: { category: { categoryLayout } } } })
    await tab(page, 'Categories').click()
    for (const name of steps) {
      const button = page.getByRole('button', { name, exact: true })
      await button.or(page.getByRole('tab', { name, exact: true })).click()
    }
    await page.getByRole('article').filter({ hasText: product }).click()
    await expect(page.getByRole('heading', { name: product, level: 1 })).toBeVisible()
  })
}

test('categories come on the second try, and are found by a part of their names', async ({ page }) => {
  const categories = /products\/categories/
  await page.route(categories, (route) => route.abort())
  await openShop(page)
  await tab(page, 'Categories').click()
  const screen = page.getByRole('tabpanel')
  const refresh = screen.getByRole('button', { name: 'Refresh' })
  await expect(refresh).toBeVisible()
  await page.unroute(categories)
  // The app tries again by itself, too, and may be quicker.
  await refresh.click({ timeout: 3000 }).catch(() => undefined)
  await expect(screen.getByRole('button', { name: 'Accessories' })).toBeVisible()

  await screen.getByRole('button', { name: 'Search' }).click()
  await expect(screen.getByRole('searchbox')).toBeFocused()
  await page.keyboard.type('SHO')
  const found = screen.getByRole('listitem')
  await expect(found).toHaveText(['Shoes', 'Trousers & ShortsClothing', 'WorkshopHome & Living'])
  await found.last().getByRole('button').click()
  await expect(page.getByRole('heading', { name: 'Workshop', level: 1 })).toBeVisible()
})

test('the home page has no empty tile for a category that the shop has deleted', async ({ page }) => {
  const items = [{ category: 37 }, { category: 99999 }, { category: 99999, name: 'Moments' }]
  await openShop(page, { layout: { HorizonLayout: [{ layout: 'category', items }] } })
  const tiles = page.getByRole('tabpanel').getByRole('button')
  await expect(tiles.filter({ hasText: 'Gifts & Experiences' }).locator('img')).toBeVisible()
  await expect(tiles.filter({ hasText: 'Moments' }).locator('svg')).toBeVisible()
  await expect(tiles.filter({ hasText: /^$/ })).toHaveCount(0)
})
