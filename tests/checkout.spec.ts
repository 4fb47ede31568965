/*
 * Drives the checkout in a browser from the cart to the placed order, and compares what the steps
 * show with what placedOrders reports. The shop is opened and the shopper signed in before a test
 * starts; the test then fills the cart, walks the steps with goOn and presses the button that
 * orders. Disturbances such as a lost answer, a sign-out or a sale elsewhere are set up just
 * before the tap that has to cope with them. Where the number of orders matters, it is read before
 * ordering and compared afterwards, so orders that exist already do no harm.
 */
import { expect, test } from '@playwright/test'
import { buyElsewhere, openShop, placedOrders } from './openShop'
import { addToCart, goOn, openCheckout, signIn, tab, tapQuickly } from './shopper'

test.beforeEach(async ({ page }) => {
  await openShop(page)
  await signIn(page)
})

test('the order is what the steps have shown, and costs the same', async ({ page }) => {
  // One product with two options and one without any, so that the order is checked for filled and
  // for empty meta_data.
  await addToCart(page, 'electric-guitar-vesper', 'Teal', 'Heavy-duty')
  await addToCart(page, 'rubber-fig-in-terracotta')
  await tab(page, 'Cart').click()
  await page.getByLabel('Coupon code').fill('WELCOME10')
  await page.getByRole('button', { name: 'Apply' }).click()
  await page.getByText('Coupon code applied').waitFor()
  await openCheckout(page)

  const street = page.getByLabel('Street Name')
  // With the street empty, the first goOn must not leave the address: the focus has to land on the
  // field and its description has to name the fault. The same step is then repeated with a street.
  await street.fill('')
  await goOn(page, 'Shipping')
  await expect(street).toBeFocused()
  await expect(street).toHaveAccessibleDescription('The street name field is required')
  await street.fill('5 Quay Lane')
  await goOn(page, 'Shipping')

  // The radio is there once for each shipment, and last() changes only the last of them. That is
  // why shipping_lines below expects the standard delivery first and the same-day delivery second.
  await page.getByRole('radio', { name: 'Same-day delivery' }).last().check()
  await goOn(page, 'Review')
  await page.getByLabel('Write your note').fill('Ring twice')
  const total = page.getByRole('status', { name: 'Total' })
  // The total is kept as text here, because it is compared twice: after going back and on again,
  // and with the total of the placed order.
  const shown = await total.textContent()
  await page.goBack()
  await goOn(page, 'Review')
  // The second click would land on the button that orders.
  await page.getByRole('button', { name: 'Continue to Payment' }).dblclick()
  await expect(total).toHaveText(shown ?? '')

  // The orders are counted before the double click. The newest comes first in the list, so it is
  // split off below and the remainder must be as long as before: 3 orders become 4, which leaves 3
  // earlier ones. A double order would leave 4.
  const before = await placedOrders(page)
  await page.getByRole('button', { name: 'Place My Order' }).dblclick()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  const [order, ...earlier] = await placedOrders(page)
  expect(earlier).toHaveLength(before.length)
  await expect(page.getByText(`Order No. ${order?.number}`)).toBeVisible()
  // The order's total is turned into the form on the screen: a total of "1250.00" becomes 1250 and
  // then "1,250 AED".
  expect(`${Number(order?.total).toLocaleString('en-US')} AED`).toBe(shown)
  // Fields that aren't named here may have any value, but the arrays must have exactly this length
  // and order, so a third line item would fail.
  expect(order).toMatchObject({
    payment_method: 'cod',
    customer_note: 'Ring twice',
    shipping: { address_1: '5 Quay Lane' },
    line_items: [
      { quantity: 1, meta_data: [{ display_value: 'Teal' }, { display_value: 'Heavy-duty' }] },
      { quantity: 1, meta_data: [] },
    ],
    shipping_lines: [{ method_title: 'Standard delivery' }, { method_title: 'Same-day delivery' }],
    coupon_lines: [{ code: 'welcome10' }],
  })
  await page.getByRole('button', { name: 'Back to Shop' }).click()
  await tab(page, 'Cart').click()
  await expect(page.getByText('Your cart is empty')).toBeVisible()
})

test('a file is ordered without a way to ship it', async ({ page }) => {
  await addToCart(page, 'tea-toast-breakfast-voucher')
  await openCheckout(page)
  // The names of the steps are compared as one joined text, which leaves no room for a Shipping
  // step between Address and Review.
  await expect(page.getByRole('navigation', { name: 'Checkout' })).toHaveText('AddressReviewPayment')
  await goOn(page, 'Review', 'Payment')
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect((await placedOrders(page))[0]?.shipping_lines).toEqual([])
})

test('what was typed outlasts a reload, and an order whose answer is lost is found', async ({ page }) => {
  const { length } = await placedOrders(page)
  await addToCart(page, 'mantel-clock')
  await openCheckout(page)
  await page.getByLabel('Street Name').fill('5 Quay Lane')
  // No finger reloads a page in the very moment of its last letter.
  await page.waitForTimeout(300)
  await page.reload()
  await openCheckout(page)
  await expect(page.getByLabel('Street Name')).toHaveValue('5 Quay Lane')

  await goOn(page, 'Shipping', 'Review', 'Payment')
  // The request is let through to the shop first, so the order exists, and only then does the app
  // get a broken connection. Without the fetch there would be no order to find.
  await page.route('**/plumo_order/create', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  // Exactly one more: the lost answer has led neither to a missing order nor to a second one.
  expect(await placedOrders(page)).toHaveLength(length + 1)
})

test('an order that the app was closed over is confirmed at the next start', async ({ page }) => {
  const { length } = await placedOrders(page)
  await addToCart(page, 'mantel-clock')
  await openCheckout(page)
  await goOn(page, 'Shipping', 'Review', 'Payment')
  await page.route('**/plumo_order/create', async (route) => {
    // Waiting for the shop's answer before the reload makes sure that the order is placed, while
    // the page that asked for it goes away without hearing of it.
    await route.fetch()
    // The code for that gets lost: for the tabs twice, and then for the order.
    await page.route('**/code/CartScreen*.js', (lost) => lost.abort(), { times: 3 })
    await page.reload()
  })
  // The wait starts before the click and is awaited after it. Started later, it could miss a load
  // event that has already happened.
  const restart = page.waitForEvent('load')
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await restart
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect(await placedOrders(page)).toHaveLength(length + 1)
})

test('whoever the shop signs out on the way learns why, and goes on with the same order', async ({
  page,
}) => {
  await addToCart(page, 'mantel-clock')
  await openCheckout(page)
  await goOn(page, 'Shipping')
  await page.getByRole('radio', { name: 'Same-day delivery' }).check()
  await goOn(page, 'Review')
  await page.getByLabel('Write your note').fill('Ring twice')
  await goOn(page, 'Payment')
  // This request doesn't pass through the app, and it comes when the last step is open already, so
  // that the order is what runs into the lost session.
  await page.request.post('/demo-shop/meanwhile', { data: { signOut: true } })
  await page.getByRole('button', { name: 'Place My Order' }).click()

  // Hidden copies of the text are filtered out, since toBeVisible accepts only a single match.
  await expect(page.getByText('The shop has signed you out').filter({ visible: true })).toBeVisible()
  await page.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await page.keyboard.press('Enter')
  // Signing in again doesn't order by itself; the button has to be pressed once more. The note and
  // the delivery chosen before must still be in that order.
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect((await placedOrders(page))[0]).toMatchObject({
    customer_note: 'Ring twice',
    shipping_lines: [{ method_title: 'Same-day delivery' }],
  })
})

test('what somebody else bought meanwhile is marked in the cart, and the rest can be ordered', async ({
  page,
}) => {
  await addToCart(page, 'mantel-clock')
  await addToCart(page, 'panelled-door-reclaimed')
  await openCheckout(page)
  await goOn(page, 'Shipping', 'Review', 'Payment')
  // The door is sold only after all steps have been passed, so the refusal comes with the order
  // itself and not with an earlier step.
  await buyElsewhere(page, 'panelled-door-reclaimed')
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await expect(page.getByRole('alert')).toContainText('"Panelled Door, Reclaimed" is not in stock')
  await page.getByRole('alert').getByRole('button', { name: 'My Cart' }).click()

  const door = page.getByRole('listitem').filter({ hasText: 'Panelled Door' })
  await expect(door).toContainText('Out of stock')
  await door.getByRole('button', { name: /^Remove/ }).click()
  await page.getByRole('button', { name: 'Checkout' }).click()
  await goOn(page, 'Shipping', 'Review', 'Payment')
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect((await placedOrders(page))[0]?.line_items).toHaveLength(1)
})

test('ten quick taps go one step, not through the whole checkout', async ({ page }) => {
  const { length } = await placedOrders(page)
  await addToCart(page, 'mantel-clock')
  await openCheckout(page)
  const next = page.getByRole('button', { name: 'Continue to Shipping' })
  await page.getByLabel('Street Name').waitFor()
  // The place is measured once and the taps go to that fixed point, whatever button comes to lie
  // there. A locator would look for the old button again and miss what this test is after.
  const button = await next.boundingBox()
  await tapQuickly(page, { x: button!.x + 100, y: button!.y + 20 }, 10)
  // This button belongs to the Shipping step, so ten taps have led exactly one step on from the
  // address.
  await expect(page.getByRole('button', { name: 'Continue to Review' })).toBeVisible()
  expect(await placedOrders(page)).toHaveLength(length)
})
