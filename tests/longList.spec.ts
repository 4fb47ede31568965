import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { letGo, openProduct, tab } from './shopper'

/** Runs in the page: puts the cart's only line there 500 times, each with an engraving of its own, some of them long. */
function fillCart(): Promise<void> {
  return new Promise((done) => {
    indexedDB.open('storefront').onsuccess = ({ target }) => {
      const database = (target as IDBOpenDBRequest).result
      const items = database.transaction('texts', 'readwrite').objectStore('texts')
      items.get('vendelo/cart').onsuccess = ({ target }) => {
        const [line] = JSON.parse((target as IDBRequest<string>).result)
        const wishes = ' with all good wishes for the many years that are still to come'
        const lines = Array.from({ length: 500 }, (_, i) => ({
          ...line,
          options: { Engraving: `No. ${i}${i % 3 ? '' : wishes}` },
        }))
        items.put(JSON.stringify(lines), 'vendelo/cart').onsuccess = () => done()
      }
    }
  })
}

test('of 500 lines only those near the screen are in the document, and each is in its place', async ({
  page,
}) => {
  await openShop(page)
  await openProduct(page, 'wooden-locomotive')
  await page.getByRole('button', { name: 'Add To Cart', exact: true }).click()
  await expect(page.getByRole('button', { name: 'Shopping cart, 1 item' })).toBeVisible()
  await page.evaluate(fillCart)
  await page.addInitScript(letGo)
  await page.goto('/')
  await tab(page, 'Cart').click()

  const lines = page.locator('[data-list] > li')
  const rendered = lines.filter({ has: page.getByRole('heading') })
  await expect(lines).toHaveCount(500)
  for (const place of [499, 250, 0]) {
    await lines.nth(place).scrollIntoViewIfNeeded()
    await expect(lines.nth(place)).toContainText(`No. ${place}`)
    await expect(lines.nth(place)).toBeInViewport()
    // As soon as all that shows is there, nothing moves it any more.
    for (let near = 1; near < 5; near++) await expect(lines.nth(Math.abs(place - near))).toContainText('No.')
    const top = async () => Math.round((await lines.nth(place).boundingBox())!.y)
    const before = await top()
    await expect.poll(() => rendered.count()).toBeLessThan(80)
    await expect(lines.nth(Math.abs(place - 12))).toContainText('No.')
    await page.waitForTimeout(600)
    expect(Math.abs((await top()) - before), 'pixels that the line has moved').toBeLessThan(2)
  }
})

test('the next products of a row are there before a finger brings them in', async ({ page }) => {
  await openShop(page)
  const products = page.locator('[data-list] [data-row]').first().locator('> *')
  await expect(products.nth(4)).not.toBeInViewport()
  await expect(products.nth(4)).toContainText(/\w/)
})
