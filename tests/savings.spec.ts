/*
 * Takes one order through everything that lowers its price or fills in its address, and compares
 * what the app showed with what the shop received. The steps build on each other: the coupon and
 * the points change the total in the cart, the address is saved and picked again at the checkout,
 * and the last total is read just before the order is placed.
 */
import { expect, test } from '@playwright/test'
import { openShop, placedOrders } from './openShop'
import { addToCart, goOn, signIn, tab } from './shopper'

test('a coupon from the list, points and a saved address make an order of the same price', async ({
  page,
}) => {
  await openShop(page, { settings: { advancedSettings: { EnablePointReward: true } } })
  await signIn(page)
  await addToCart(page, 'mantel-clock')
  await tab(page, 'Cart').click()

  const coupon = (code: string) => page.getByRole('article').filter({ hasText: code })
  await page.getByRole('button', { name: 'Choose a Coupon' }).click()
  // A coupon without a button can be seen but not chosen. The next one can be chosen, and is then
  // turned down at the field.
  await expect(coupon('summer25').getByRole('button')).toHaveCount(0)
  await coupon('green15').getByRole('button').click()
  await expect(page.getByLabel('Coupon code')).toHaveAccessibleDescription(/not applicable/)
  await page.getByRole('button', { name: 'Choose a Coupon' }).click()
  await coupon('harbour50').getByRole('button').click()
  const total = page.getByRole('status', { name: 'Total' })
  await expect(total).toHaveText('470 AED')
  await page.getByLabel('Select the points').press('Home')
  await page.getByLabel('Select the points').press('End')
  await page.getByRole('button', { name: 'Apply' }).click()
  // The points take off 21.20, as the fee line of the order says below: 470 − 21.20 = 448.80,
  // shown as 449.
  await expect(total).toHaveText('449 AED')

  await page.getByRole('button', { name: 'Checkout' }).click()
  await page.getByRole('button', { name: 'On the map' }).click()
  await page.getByRole('searchbox').fill('foundry')
  await page.getByRole('button', { name: /^Foundry Yard, 27/ }).click()
  await page.getByText('27 Foundry Yard', { exact: true }).waitFor()
  await page.getByRole('button', { name: 'Use This Address' }).click()
  const street = page.getByLabel('Street Name')
  await expect(street).toHaveValue('27 Foundry Yard')
  await page.getByRole('button', { name: 'Save Address' }).click()
  await page.getByText('has been saved on this device').waitFor()

  const book = page.getByRole('dialog', { name: 'Select Address' })
  await page.getByRole('button', { name: 'Saved Addresses' }).click()
  // Another address comes first, because the field already holds Foundry Yard. Only a change away
  // and back shows that the saved one is really filled in.
  await book.getByRole('button', { name: /Palm View Road/ }).click()
  await expect(street).toHaveValue('18 Palm View Road')
  await page.getByRole('button', { name: 'Saved Addresses' }).click()
  await book.getByRole('button', { name: /^Alex Marlow.*Foundry Yard/ }).click()
  await expect(street).toHaveValue('27 Foundry Yard')

  await goOn(page, 'Shipping', 'Review', 'Payment')
  // textContent reads once and doesn't retry, so a price has to be there before it.
  await expect(total).toContainText('AED')
  const shown = await total.textContent()
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await page.getByText("It's ordered!").waitFor()
  const [order] = await placedOrders(page)
  expect(`${order?.total} AED`).toBe(shown)
  // Other fields of the order may differ, but lists have to match in length: exactly one coupon
  // and one fee.
  expect(order).toMatchObject({
    shipping: { address_1: '27 Foundry Yard', city: 'Sharjah', state: 'SH' },
    coupon_lines: [{ code: 'harbour50' }],
    fee_lines: [{ total: '-21.20' }],
  })
})
