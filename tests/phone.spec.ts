import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { Phone } from './phone'
import { addButton, openCheckout, signIn, tab } from './shopper'

const partner = {
  TabBar: [
    { layout: 'home', icon: 'home', label: 'Home' },
    { layout: 'page', icon: 'globe', label: 'Partner', url: 'https://partner.example/offers' },
    { layout: 'profile', icon: 'user', label: 'Account' },
  ],
}

test('the phone app keeps the sign-in until it is deleted, and strangers out', async ({ page }) => {
  const phone = new Phone(page)
  await phone.start()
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

test('Google, Facebook and Apple are offered where their dialogs are: in phones', async ({ page }) => {
  const settings = { loginSettings: { showGoogleLogin: true, showFacebook: true, showAppleLogin: true } }
  const env = { VITE_APPLE_REDIRECT_URL: 'https://shop.example.com/apple' }
  const services = page.getByRole('button', { name: /Google|Facebook|Apple/ })
  const openSignIn = async () => {
    await tab(page, 'Account').click()
    await page.getByRole('button', { name: 'Sign In' }).click()
    await expect(page.getByRole('textbox', { name: 'Password' })).toBeVisible()
  }
  await openShop(page, { settings, env })
  await openSignIn()
  await expect(services).toHaveCount(0)

  await new Phone(page).start()
  await openShop(page, { settings, env })
  await openSignIn()
  await expect(services).toHaveCount(3)
})

test("a guest pays in the phone's web view, also when the bank has a window of its own", async ({ page }) => {
  const phone = new Phone(page)
  await phone.start()
  await openShop(page)
  await addButton(page).click()
  await openCheckout(page)

  const website = await phone.website()
  const pay = website.getByRole('button', { name: 'Pay' })
  await pay.waitFor()
  const opened = website.waitForEvent('popup')
  await website.evaluate(() => void window.open('about:blank'))
  await (await opened).close()
  await pay.click()
  await expect(page.getByText("It's ordered!").first()).toBeVisible()
  expect(website.isClosed()).toBe(true)
  // An iPhone that needs the room ends the page of the app, and loads it again.
  await page.reload()
  await expect(page.getByText("It's ordered!")).toBeVisible()
})
