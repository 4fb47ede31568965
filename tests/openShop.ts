import { test, type Page } from '@playwright/test'

/** Opens the app, with a demo shop of its own, as a shopper who has seen its first-run pages. */
export async function openShop(page: Page) {
  const { testId, project } = test.info()
  await page.context().addCookies([{ name: 'demo-shop', value: testId, url: project.use.baseURL! }])
  await page.goto('/')
  await page.getByRole('button', { name: 'Skip' }).click()
  await page.getByRole('button', { name: 'Done' }).click()
  await page.getByRole('tablist').waitFor()
}

/** A tab of the bar at the bottom. */
export function tab(page: Page, name: string) {
  return page.getByRole('tab', { name })
}

/** Signs in from the account's tab, which then says who it is. */
export async function signIn(page: Page) {
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign In' }).click()
  await page.getByLabel('Username').fill('shopper')
  await page.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'Alex Marlow' }).waitFor()
}
