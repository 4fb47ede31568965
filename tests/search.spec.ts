/*
 * Follows the search from typing to results, and checks that words, filter and results survive a
 * look at a product, a reload and a lost connection. The first test records each search word that
 * is sent to the shop, which tells a kept list from one loaded again. The last test leaves
 * searching aside and checks that floating buttons don't cover others.
 */
import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { addButton, tab } from './shopper'

test('a search is as it was left after a look at a product', async ({ page }) => {
  await openShop(page)
  const searches: string[] = []
  // Notes the word of any request that carries a search parameter, whatever its route. Requests
  // without one, or with an empty one, don't count.
  page.on('request', (request) => {
    const word = new URL(request.url()).searchParams.get('search')
    if (word) searches.push(word)
  })
  await tab(page, 'Search').click()
  const field = page.getByRole('searchbox')
  const results = page.getByRole('article')
  await field.pressSequentially('lin')
  await expect(page.getByRole('button', { name: 'linen shirt' })).toBeVisible()
  await field.fill('ra')
  await expect(results).not.toHaveCount(0)
  await field.press('Enter')
  // Typing "lin" brought up a suggestion without sending that word to the shop. The sets ignore
  // how often "ra" was asked for.
  expect(new Set(searches)).toEqual(new Set(['ra']))

  // Kept from before the filter, to compare with once the filter is taken off again.
  const all = await results.allTextContents()
  // The title comes back as soon as the field loses the focus, and moves the button.
  await field.click()
  await expect.poll(async () => (await field.boundingBox())?.y).toBeLessThan(20)
  // The tags fail while the sheet opens for the first time. The categories in it have to work all
  // the same.
  await page.request.post('/demo-shop/fail', { data: { path: 'products/tags', status: 503, times: 2 } })
  await page.getByRole('button', { name: 'Filter' }).click()
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Bags & Travel' }).click()
  await sheet.getByRole('button', { name: 'Apply' }).click()
  const chip = page.getByRole('button', { name: 'Bags & Travel' })
  // Cloud Trainer matches "ra" but lies outside the category, so its absence shows that the filter
  // took hold.
  await expect(results.filter({ hasText: 'Cloud Trainer' })).toBeHidden()
  await results.getByRole('button', { name: 'Commuter Roll-Top' }).click()
  await expect(page.getByRole('heading', { name: 'Commuter Roll-Top', level: 1 })).toBeVisible()

  const asked = searches.length
  await page.goBack()
  await expect(field).toHaveValue('ra')
  await expect(chip).toBeVisible()
  await expect(results.filter({ hasText: 'Commuter Roll-Top' })).toBeVisible()
  // The count hasn't grown, so the list came back from what the app had kept and not from a new
  // search. The checks above have to come first, as they wait until the list is there.
  expect(searches).toHaveLength(asked)

  // Its address opens it again. What the shop has failed to send for the filter is asked for again.
  await page.reload()
  await expect(field).toHaveValue('ra')
  await expect(results.filter({ hasText: 'Commuter Roll-Top' })).toBeVisible()
  await expect(results.filter({ hasText: 'Cloud Trainer' })).toBeHidden()
  await page.getByRole('button', { name: 'Filter' }).click()
  await expect(sheet.getByRole('button', { name: 'Bestseller' })).toBeVisible()
  await page.goBack()
  await expect(sheet).toBeHidden()
  // A press on the chip takes the category off, and the first result is again the one from before
  // the filter.
  await chip.click()
  await expect(results.first()).toHaveText(all[0]!)

  await field.fill('')
  // With the field empty, the earlier search is offered as a button.
  await page.getByRole('button', { name: 'ra', exact: true }).click()
  await expect(results.first()).toHaveText(all[0]!)

  // Some choose a category first, and type then.
  await field.fill('')
  await page.getByRole('button', { name: 'Filter' }).click()
  await sheet.getByRole('button', { name: 'Bags & Travel' }).click()
  await sheet.getByRole('button', { name: 'Apply' }).click()
  // The end of the pattern matters: the address holds the category alone, without an empty search
  // word.
  await expect(page).toHaveURL(/\/search\?category=\d+$/)
  await page.reload()
  await expect(chip).toBeVisible()
  await field.fill('ra')
  await expect(results.filter({ hasText: 'Commuter Roll-Top' })).toBeVisible()
  await expect(results.filter({ hasText: 'Cloud Trainer' })).toBeHidden()
})

test('nothing found and no connection are told apart', async ({ page, context }) => {
  await openShop(page)
  await page.getByRole('button', { name: 'What are you looking for?' }).click()
  const field = page.getByRole('searchbox')
  await expect(field).toBeFocused()
  await field.fill('zzzz')
  await field.press('Enter')
  await expect(page.getByText('No Products')).toBeVisible()
  await context.setOffline(true)
  await field.fill('boots')
  await field.press('Enter')
  await expect(page.getByText('This could not be loaded')).toBeVisible()
  await context.setOffline(false)
  // Nothing is pressed after the connection returns; the failed search has to repeat itself.
  await expect(page.getByRole('article').first()).toContainText('Boots')
})

test('the contacts of a tab and the cart leave every button free', async ({ page }) => {
  await openShop(page, { layout: { TabBar: { cart: { showChat: true } } } })
  for (const name of ['Console Table Radio', 'Rose Soap Bar']) {
    await addButton(page, name).click()
  }
  await tab(page, 'Cart').click()
  await page.getByRole('button', { name: 'Contact' }).click()
  await expect(page.getByRole('button', { name: 'WhatsApp' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('button', { name: 'WhatsApp' })).toBeHidden()

  await page.getByRole('article').getByRole('button', { name: 'Console Table Radio', exact: true }).click()
  const sheet = page.getByRole('button', { name: 'Shopping cart, 2 items' })
  const more = page.getByRole('button', { name: 'One more' })
  await expect(async () => {
    // The buttons are apart if one ends above where the other begins: a cart from 700 to 750 and a
    // plus from 760 pass, as 750 <= 760. While a button is missing its box is null, which throws,
    // and toPass tries again.
    const [cart, plus] = [await sheet.boundingBox(), await more.boundingBox()]
    expect(cart!.y + cart!.height <= plus!.y || cart!.y >= plus!.y + plus!.height).toBe(true)
  }).toPass()
  await sheet.click()
  await page.getByRole('button', { name: 'Remove: Rose Soap Bar' }).click()
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Undo' })).toBeVisible()
  // A click waits as long as something covers the button, so the limit is how long the "Undo"
  // message may stand in its way.
  await page.getByRole('button', { name: 'Shopping cart, 1 item' }).click({ timeout: 5000 })
  await expect(page.getByRole('heading', { name: 'My Cart' })).toBeVisible()
})
