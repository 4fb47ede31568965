import { expect, test, type Page } from '@playwright/test'
import { openShop, tab } from './openShop'

const scrolled = (page: Page) =>
  page.locator('[data-scroller]:visible').evaluate((scroller) => scroller.scrollTop)

test('tabs and pages stay as they were left, and a page opens again after a reload', async ({ page }) => {
  await openShop(page)
  await tab(page, 'Categories').click()
  const category = page.getByRole('button', { name: 'Sneakers' })
  await category.scrollIntoViewIfNeeded()
  const place = await scrolled(page)
  expect(place).toBeGreaterThan(0)

  await category.click()
  await expect(page.getByRole('heading', { name: 'Products' }).first()).toBeVisible()
  await page.goBack()
  await expect(category).toBeInViewport()
  expect(await scrolled(page)).toBe(place)

  await tab(page, 'Cart').click()
  await expect(category).toBeHidden()
  await tab(page, 'Categories').click()
  expect(await scrolled(page)).toBe(place)

  await category.click()
  await expect(page).toHaveURL(/\/products\?category=\d+$/)
  await page.reload()
  await expect(page.getByRole('heading', { name: 'Products' }).first()).toBeVisible()
  await page.goBack()
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
})

test('the way back leads to the first tab, then asks before it leaves', async ({ page }) => {
  await openShop(page)
  await tab(page, 'Search').click()
  await page.goBack()
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  const question = page.getByRole('dialog', { name: 'Are you sure?' })
  await question.getByRole('button', { name: 'No' }).click()
  await expect(question).toBeHidden()
  await expect(tab(page, 'Home')).toBeVisible()
})
