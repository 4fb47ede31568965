import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { tab } from './shopper'

test('a wish goes into the cart, leaves the list, and comes back when that was a mistake', async ({
  page,
}) => {
  await openShop(page, { layout: { TabBar: { search: { layout: 'wishlist', label: 'Wishes' } } } })
  const hearts = page.getByRole('button', { name: /^Save to Wishlist/, pressed: false })
  await hearts.first().click()
  await hearts.first().click()
  await tab(page, 'Wishes').click()
  await expect(page.getByText('2 items')).toBeVisible()
  const wishes = page.getByRole('listitem').filter({ has: page.getByRole('button', { name: /^Remove/ }) })
  const name = await wishes
    .first()
    .getByRole('heading')
    .or(wishes.first().getByRole('button'))
    .first()
    .innerText()
  await wishes.first().getByRole('button', { name: 'Add To Cart' }).click()

  await wishes
    .first()
    .getByRole('button', { name: /^Remove/ })
    .click()
  await expect(wishes).toHaveCount(1)
  await page.getByRole('button', { name: 'Undo' }).click()
  await expect(wishes).toHaveCount(2)
  await page.reload()
  await expect(wishes.first()).toContainText(name)
  for (const left of [1, 0]) {
    await wishes
      .first()
      .getByRole('button', { name: /^Remove/ })
      .click()
    await expect(wishes).toHaveCount(left)
  }
  await expect(page.getByText('Your wishlist is empty')).toBeVisible()
  await tab(page, 'Cart').click()
  await expect(page.getByRole('button', { name, exact: true })).toBeVisible()
})

test('the heart on a tile saves the product, and leaves the page open', async ({ page }) => {
  await openShop(page, { layout: { HorizonLayout: [{ layout: 'listTile', featured: true }] } })
  const heart = page.getByRole('button', { name: /Wishlist/ }).first()
  await heart.click()
  await expect(heart).toHaveAttribute('aria-pressed', 'true')
  await expect(tab(page, 'Home')).toBeVisible()
})
