import { expect, test } from '@playwright/test'
import { productId } from '../demo-shop/content/products/index.ts'
import { openShop, tab } from './openShop'

/** Runs in the page: puts the cart's only line there 500 times, each with an engraving of its own. */
function fillCart(): Promise<void> {
  return new Promise((done) => {
    indexedDB.open('storefront').onsuccess = ({ target }) => {
      const database = (target as IDBOpenDBRequest).result
      const items = database.transaction('texts', 'readwrite').objectStore('texts')
      items.get('vendelo/cart').onsuccess = ({ target }) => {
        const [line] = JSON.parse((target as IDBRequest<string>).result)
        const lines = Array.from({ length: 500 }, (_, i) => ({ ...line, options: { Engraving: `No. ${i}` } }))
        items.put(JSON.stringify(lines), 'vendelo/cart').onsuccess = () => done()
      }
    }
  })
}

test('of 500 lines only those near the screen are in the document, and each is in its place', async ({
  page,
}) => {
  await openShop(page)
  await page.goto(`/product-detail?id=${productId('wooden-locomotive')}`)
  await page.getByRole('button', { name: 'Add To Cart', exact: true }).click()
  await expect(page.getByRole('button', { name: 'Shopping cart, 1 item' })).toBeVisible()
  await page.evaluate(fillCart)
  await page.goto('/')
  await tab(page, 'Cart').click()

  const lines = page.locator('[data-list] > li')
  const rendered = lines.filter({ has: page.getByRole('heading') })
  await expect(lines).toHaveCount(500)
  for (const place of [499, 250, 0]) {
    await lines.nth(place).scrollIntoViewIfNeeded()
    await expect(lines.nth(place)).toContainText(`No. ${place}`)
    await expect(lines.nth(place)).toBeInViewport()
    await expect.poll(() => rendered.count()).toBeLessThan(80)
  }
})

test('the next products of a row are there before a finger brings them in', async ({ page }) => {
  await openShop(page)
  const products = page.locator('[data-list] [data-row]').first().locator('> *')
  await expect(products.nth(4)).not.toBeInViewport()
  await expect(products.nth(4)).toContainText(/\w/)
})
