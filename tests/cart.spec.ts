import { expect, test, type Page } from '@playwright/test'
import { openShop } from './openShop'
import { openProduct, tab, tapQuickly } from './shopper'

const line = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })

test('the cart follows the shopper, counts as the shop does and is there again after a reload', async ({
  page,
}) => {
  await openShop(page)
  for (const slug of ['wooden-locomotive', 'chess-set-queens-walk', 'mantel-clock']) {
    await openProduct(page, slug)
    await page.getByRole('button', { name: 'Add To Cart', exact: true }).click()
    await page.getByText('has been added to your cart').waitFor()
  }
  await page.getByRole('button', { name: 'Back' }).click()
  await tab(page, 'Cart').click()

  const names = page.getByRole('listitem').getByRole('heading')
  const total = page.getByRole('status', { name: 'Total' })
  await expect(total).toHaveText('1,055 AED')
  const locomotive = line(page, 'Wooden Locomotive')
  await locomotive.getByRole('button', { name: 'One more' }).click()
  await expect(total).toHaveText('1,170 AED')

  await line(page, 'Chess Set')
    .getByRole('button', { name: /^Remove/ })
    .click()
  await expect(total).toHaveText('750 AED')
  await page.getByRole('button', { name: 'Undo' }).click()
  await expect(names).toHaveText(['Wooden Locomotive', /Chess Set/, 'Mantel Clock'])

  const code = page.getByLabel('Coupon code')
  await code.fill('GREEN15')
  await code.press('Enter')
  await expect(page.getByText(/^Sorry, coupon .* is not applicable/)).toBeVisible()
  await code.fill('WELCOME10')
  await page.getByRole('button', { name: 'Apply' }).click()
  await expect(total).toHaveText('1,053 AED')

  await page.getByRole('button', { name: 'Checkout' }).click()
  const bill = page.frameLocator('iframe').locator('dl')
  await expect(bill).toContainText('Subtotal1,170.00 AEDDiscount−117.00 AED')
  await page.goBack()
  await expect(total).toHaveText('1,053 AED')

  await page.reload()
  await tab(page, 'Cart').click()
  await expect(names).toHaveText(['Wooden Locomotive', /Chess Set/, 'Mantel Clock'])
  await expect(locomotive.getByRole('textbox')).toHaveValue('2')
  await expect(total).toHaveText('1,053 AED')
})

test('a double tap does what the first tap says, and nothing more', async ({ page }) => {
  await openShop(page)
  await tab(page, 'Cart').click()
  const way = await page.getByRole('button', { name: 'Start Shopping' }).boundingBox()
  await tapQuickly(page, { x: way!.x + 40, y: way!.y + 20 }, 2)
  await page.waitForTimeout(400)
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
})
