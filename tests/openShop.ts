import type { Page } from '@playwright/test'

/** Opens the app as a shopper who has seen its first-run pages. */
export async function openShop(page: Page) {
  await page.goto('/')
  await page.getByRole('button', { name: 'Skip' }).click()
  await page.getByRole('button', { name: 'Done' }).click()
  await page.getByRole('tablist').waitFor()
}

/** A tab of the bar at the bottom. */
export function tab(page: Page, name: string) {
  return page.getByRole('tab', { name })
}
