import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { tab } from './shopper'

const layout = {
  TabBar: [
    { layout: 'vendors', label: 'Stores', icon: 'package' },
    { layout: 'map', label: 'Map', icon: 'map_pin' },
  ],
}

test('a store that was searched for sells its goods', async ({ page }) => {
  await openShop(page, { layout, settings: { smartChatSettings: { EnableSmartChat: true } } })
  const stores = page.getByRole('article')
  await expect(stores.filter({ hasText: 'North Bench' })).toBeVisible()
  await page.getByRole('searchbox').fill('corner')
  await expect(stores).toHaveText([/The Green Corner/])
  await stores.getByRole('button').click()
  // Its chat is only for those who have an account.
  await expect(page.getByRole('button', { name: 'Contact' })).toBeVisible()

  await page.getByRole('button', { name: 'Add To Cart: Saguaro, Small but Proud' }).click()
  await expect(page.getByRole('button', { name: 'Shopping cart, 1 item' })).toBeVisible()
  await tab(page, 'Reviews').click()
  await expect(page.getByText('I have killed every plant before this one.')).toBeVisible()
  await tab(page, 'Products').click()
  await page.getByRole('button', { name: 'Oak Seedling Kit', exact: true }).click()
  await page.getByRole('button', { name: 'Visit Store' }).click()
  await expect(page.getByRole('heading', { name: 'The Green Corner', level: 1 })).toBeVisible()

  // A link to the store holds its number alone.
  await page.reload()
  await page.getByRole('heading', { name: 'The Green Corner', level: 1 }).waitFor()
})

test('the cards below the map and its pins follow each other', async ({ page, context }) => {
  await context.grantPermissions(['geolocation'])
  await context.setGeolocation({ latitude: 25.2437, longitude: 55.2944 })
  await openShop(page, { layout })
  await tab(page, 'Map').click()
  const map = page.getByRole('application', { name: 'Map' })
  const pins = map.getByRole('button')
  await expect(pins).toHaveCount(2)
  await pins.and(page.getByLabel('Pantry No. 8')).click()
  const card = page.getByRole('article').filter({ hasText: 'Pantry No. 8' })
  await expect(card).toBeInViewport({ ratio: 0.9 })
  await expect(card).toContainText('+971 4 555 0188')

  await page.getByRole('searchbox').fill('foundry')
  await page.getByRole('button', { name: /Foundry Yard/ }).click()
  await expect(pins).toHaveCount(1)
  await page.getByRole('article').getByRole('button', { name: 'North Bench' }).click()
  await expect(page.getByRole('heading', { name: 'North Bench', level: 1 })).toBeVisible()
})
