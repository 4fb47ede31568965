/*
 * Checks that settings and layouts other than the usual reach the app, once handed to openShop and
 * once picked on the demo shop's own page. The second test doesn't call openShop, so the welcome
 * with its "Skip" button is there to show the language.
 */
import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { tab } from './shopper'

test('a visitor sees the app with other settings and another layout', async ({ page }) => {
  await openShop(page, {
    settings: { loginSettings: { showSMSLogin: true }, settingsItems: ['about'] },
    layout: {
      TabBar: { search: null, profile: { label: 'Profile', settings: null } },
      HorizonLayout: [{ layout: 'header_text', title: 'Nothing but this' }],
    },
  })
  await expect(page.getByText('Nothing but this')).toBeVisible()
  // The list of layouts replaces the usual one as a whole, and null takes the search tab away.
  await expect(page.locator('[data-layout]')).toHaveCount(1)
  await expect(tab(page, 'Search')).toBeHidden()
  await tab(page, 'Profile').click()
  await expect(page.getByText('About Us')).toBeVisible()
  await expect(page.getByText('Dark Theme')).toBeHidden()
})

test('whoever looks around chooses a layout and settings on a page of the demo shop', async ({ page }) => {
  await page.goto('/demo-shop/')
  await page.getByRole('combobox', { name: 'Layout' }).selectOption('starter')
  // Unfolds the group, so that the field for the language can be reached.
  await page.getByText('advancedSettings').click()
  await page.getByLabel('DefaultLanguage').fill('de')
  await page.getByRole('button', { name: 'Open the app' }).click()
  await expect(page.getByRole('button', { name: 'Überspringen' })).toBeVisible()
  await expect(page.getByText('Willkommen bei Lantern Quay')).toBeVisible()

  await page.goto('/demo-shop/')
  await page.getByRole('button', { name: 'Back to the usual' }).click()
  // "Skip" in English shows that the German from before is gone.
  await expect(page.getByRole('button', { name: 'Skip' })).toBeVisible()
})
