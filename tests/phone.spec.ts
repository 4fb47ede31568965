import { expect, test } from '@playwright/test'
import { Phone, putIntoPhone } from './openPhone'
import { openShop, signIn, tab } from './openShop'

const partner = {
  TabBar: [
    { layout: 'home', icon: 'home', label: 'Home' },
    { layout: 'page', icon: 'globe', label: 'Partner', url: 'https://partner.example/offers' },
    { layout: 'profile', icon: 'user', label: 'Account' },
  ],
}

test('the phone app keeps the sign-in until it is deleted, and strangers out', async ({ page }) => {
  const phone = new Phone()
  await putIntoPhone(page, phone)
  await openShop(page, { layout: partner })
  await tab(page, 'Partner').click()
  await expect.poll(() => phone.calls).toContain('Browser.open')
  await expect(page.locator('iframe')).toHaveCount(0)

  await signIn(page)
  await page.reload()
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign Out' }).click()
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible()
  // The shop's own pages, which the app shows, have signed in as well.
  expect(phone.calls).toContain('CapacitorCookies.clearAllCookies')

  await signIn(page)
  expect(phone.keyChain.size).toBe(1)
  phone.preferences.clear()
  await openShop(page)
  await tab(page, 'Account').click()
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible()
  expect(phone.keyChain.size).toBe(0)
})
