import { expect, test } from '@playwright/test'
import { openShop, tab } from './openShop'

test('what could not be loaded says so, and comes at the next try', async ({ page }) => {
  const failure = page.getByRole('heading', { name: 'Load Failed!' })
  const refresh = page.getByRole('button', { name: 'Refresh' })

  await page.route('**/config_en.json*', (route) => route.abort())
  await page.goto('/')
  await expect(failure).toBeVisible()
  await page.unroute('**/config_en.json*')
  await refresh.click()
  await expect(page.getByRole('button', { name: 'Skip' })).toBeVisible()

  await page.route('**/code/CartScreen*.js', (route) => route.abort())
  await openShop(page)
  await tab(page, 'Cart').click()
  await expect(failure).toBeVisible()
  await page.context().setOffline(true)
  await refresh.click()
  await expect(page.getByText('No internet connection').first()).toBeVisible()
  await page.context().setOffline(false)
  await page.unroute('**/code/CartScreen*.js')
  await refresh.click()
  await expect(page.getByText('Your bag is empty')).toBeVisible()
})

test('the app opens although the device keeps nothing', async ({ page }) => {
  await page.addInitScript(() => {
    IDBDatabase.prototype.transaction = () => {
      throw new DOMException('The database connection is closing', 'InvalidStateError')
    }
  })
  await openShop(page)
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
})
