import { expect, test, type BrowserContext, type Page } from '@playwright/test'
import { openShop, placedOrders } from './openShop'
import { addButton, goOn, openCheckout, signIn, tab } from './shopper'

const product = 'Console Table Radio'

/** How many orders the shop has, and the number of the last one. */
async function orders(page: Page) {
  const list = await placedOrders(page)
  return { count: list.length, last: list[0]?.number ?? '' }
}

test("a guest pays on the shop's website; a refusal and leaving keep the cart", async ({ page }) => {
  await openShop(page)
  const { count } = await orders(page)
  await addButton(page, product).click()
  await tab(page, 'Cart').click()
  const checkout = page.getByRole('button', { name: 'Checkout' })
  const website = page.frameLocator('iframe')
  const line = page.getByRole('button', { name: product, exact: true })

  await checkout.click()
  await website.getByRole('button', { name: 'Fail' }).click()
  await expect(website.getByRole('alert')).toContainText('declined')
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(line).toBeVisible()

  await checkout.click()
  await website.getByRole('link', { name: 'Leave' }).click()
  await website.getByText('Nothing was ordered').waitFor()
  // The browser's own button first goes back on the website, then closes it.
  await page.evaluate(() => history.back())
  await website.getByRole('button', { name: 'Pay' }).waitFor()
  await page.goBack()
  await expect(line).toBeVisible()
  expect((await orders(page)).count).toBe(count)

  await checkout.click()
  await website.getByRole('button', { name: 'Pay' }).click()
  await expect(page.getByText("It's ordered!").first()).toBeVisible()
  expect((await orders(page)).count).toBe(count + 1)
  // Once, however many pages the website went through.
  await page.goBack()
  await expect(page.getByText("It's ordered!")).toHaveCount(0)
  await expect(page.getByText('Your cart is empty')).toBeVisible()

  // The shop shows a guest no orders, so the device does.
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Order History' }).click()
  await expect(page.getByText(`1 × ${product}`)).toBeVisible()
  await expect(page.getByText((await orders(page)).last)).toBeVisible()
})

/** Signs in, puts something into the cart, and leaves only the last button to press. */
async function comeToPay(
  page: Page,
  method: string,
  { coupon, changes }: { coupon?: string; changes?: Parameters<typeof openShop>[1] } = {},
) {
  await openShop(page, changes)
  await signIn(page)
  await tab(page, 'Home').click()
  await addButton(page, product).click()
  if (coupon) {
    await tab(page, 'Cart').click()
    await page.getByLabel('Coupon code').fill(coupon)
    await page.getByRole('button', { name: 'Apply' }).click()
    await page.getByText('Discount').waitFor()
  }
  await openCheckout(page)
  await goOn(page, 'Shipping', 'Review', 'Payment')
  await page.getByRole('radio', { name: method }).check()
}

test('a signed-in shopper pays there by what the app has no steps for', async ({ page }) => {
  await comeToPay(page, 'Bank transfer')
  const { count } = await orders(page)
  const place = page.getByRole('button', { name: 'Place My Order' })
  const website = page.frameLocator('iframe')

  await place.click()
  await website.getByRole('button', { name: 'Fail' }).click()
  await website.getByRole('alert').waitFor()
  await page.getByRole('button', { name: 'Back' }).click()
  await place.click()
  expect((await orders(page)).count).toBe(count)

  await website.getByRole('button', { name: 'Pay' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  const { last } = await orders(page)
  await expect(page.getByText(last)).toBeVisible()
  // The website's page has closed, and what the shopper needs of it shows here.
  await expect(page.getByText('IBAN: AE07')).toBeVisible()
  await expect(page).toHaveURL('/order-received')
  await page.reload()
  await expect(page.getByText('IBAN: AE07')).toBeVisible()
  expect((await orders(page)).count).toBe(count + 1)
})

test('a confirmation is for its shopper alone, however the sign-in has ended', async ({ page, context }) => {
  await comeToPay(page, 'Cash on delivery')
  await page.getByRole('button', { name: 'Place My Order' }).click()
  const confirmation = page.getByText("It's ordered!")
  await confirmation.waitFor()
  await meanwhile(page, { signOut: true })
  await page.getByRole('button', { name: 'Show all my orders' }).click()
  await page.getByText('The shop has signed you out').waitFor()
  await page.goto('/order-received')
  await page.getByRole('button', { name: 'Sign In' }).click()
  await expect(confirmation).toHaveCount(0)

  // Whoever goes on as a guest has one as well.
  const other = await context.newPage()
  await other.goto('/')
  await addButton(other, product).click()
  await openCheckout(other)
  await other.frameLocator('iframe').getByRole('button', { name: 'Pay' }).click()
  await other.getByText("It's ordered!").waitFor()
  await other.reload()
  await other.getByText("It's ordered!").waitFor()

  await page.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await page.keyboard.press('Enter')
  await expect(confirmation).toBeVisible()
  await other.goto('/')
  await tab(other, 'Account').click()
  await other.getByRole('button', { name: 'Sign Out' }).click()
  await signIn(other, 'vendor')
  await expect(confirmation).toHaveCount(0)
  await page.goto('/order-received')
  await expect(page).toHaveURL('/')
})

async function signOutElsewhere(context: BrowserContext) {
  const other = await context.newPage()
  await other.goto('/')
  await tab(other, 'Account').click()
  await other.getByRole('button', { name: 'Sign Out' }).click()
}

for (const method of ['Credit card', 'Bank transfer'])
  test(`${method}: a sign-out in another window leaves no card and no address to the next person`, async ({
    page,
    context,
  }) => {
    await comeToPay(page, method)
    await page.getByRole('button', { name: 'Place My Order' }).click()
    const paying = page.getByLabel('Card number').or(page.locator('iframe'))
    await paying.waitFor()
    await signOutElsewhere(context)
    await expect(paying).toHaveCount(0)
  })

test('whoever signs out in another window while the page pays finds an empty cart', async ({
  page,
  context,
}) => {
  await comeToPay(page, 'Bank transfer')
  await page.getByRole('button', { name: 'Place My Order' }).click()
  const answer = { path: 'checkout/pay', ms: 5000, when: 'after' }
  await page.request.post('/demo-shop/delay', { data: answer })
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay' }).click()
  await signOutElsewhere(context)
  await tab(page, 'Cart').click()
  await expect(page.getByText('Your cart is empty')).toBeVisible()
})

test('a guest who leaves while the page pays hears of the order, and pays once', async ({ page }) => {
  await openShop(page)
  const { count } = await orders(page)
  await addButton(page, product).click()
  await openCheckout(page)
  const pay = page.frameLocator('iframe').getByRole('button', { name: 'Pay' })
  await pay.waitFor()
  await page.request.post('/demo-shop/delay', { data: { path: 'checkout/pay', ms: 4000 } })
  await pay.click()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByText('Processing…')).toBeVisible()
  await expect(pay).toBeVisible()

  await page.reload()
  await expect(page.getByText("It's ordered!")).toBeVisible({ timeout: 15_000 })
  expect((await orders(page)).count).toBe(count + 1)
})

/** Puts another build on the server: what the page hasn't loaded yet is gone, until it is loaded again. */
async function replaceBuild(page: Page) {
  let isOld = true
  page.on('request', (request) => {
    if (request.isNavigationRequest() && request.frame() === page.mainFrame()) isOld = false
  })
  await page.route('**/code/**', (route) => (isOld ? route.fulfill({ status: 404 }) : route.fallback()))
  await page.route('/', (route) =>
    isOld && !route.request().isNavigationRequest()
      ? route.fulfill({ body: '<script type="module" src="/code/new.js"></script>' })
      : route.fallback(),
  )
}

test('a new build on the server costs no payment, neither before the checkout nor in it', async ({
  page,
}) => {
  await openShop(page)
  await signIn(page)
  await tab(page, 'Home').click()
  await addButton(page, product).click()
  await tab(page, 'Cart').click()
  const files = () => page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name))
  let loads = 0
  page.on('domcontentloaded', () => loads++)
  await replaceBuild(page)
  const firstStep = page.getByRole('button', { name: 'Continue to Shipping' })
  await expect(async () => {
    // What the cart fetches ahead can reload the app under the finger: then the shopper taps again.
    if (!(await firstStep.isVisible()))
      await page.getByRole('button', { name: 'Checkout' }).click({ timeout: 2000 })
    await expect(firstStep).toBeVisible({ timeout: 5000 })
  }).toPass()
  await expect.poll(() => loads).toBe(1)
  await goOn(page, 'Shipping', 'Review', 'Payment')

  // By now the app has all that a payment needs.
  await expect.poll(async () => (await files()).join()).toMatch(/stripeGateway/)
  await replaceBuild(page)
  await page.getByRole('radio', { name: 'Credit card' }).check()
  await typeCard(page)
  // Something else that isn't there any more has to wait until the shopper knows of the order.
  await page.evaluate(() => {
    sessionStorage.removeItem('renewedBy')
    dispatchEvent(Object.assign(new Event('vite:preloadError'), { payload: new Error('Lost') }))
  })
  await pay(page).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect(loads).toBe(1)
  await page.getByRole('button', { name: 'Back to Shop' }).click()
  await expect.poll(() => loads).toBe(2)
})

for (const [part, lost] of [
  ['the checkout', /This could not be loaded/],
  ['the card’s form', /The shop doesn’t answer/],
] as const)
  test(`where the code of ${part} didn’t come, "Refresh" loads the page anew and leads back there`, async ({
    page,
  }) => {
    const files = part === 'the checkout' ? '**/code/CheckoutScreen*' : '**/code/stripeGateway*'
    await page.route(files, (route) => route.abort())
    await openShop(page)
    await signIn(page)
    await tab(page, 'Home').click()
    await addButton(page, product).click()
    await openCheckout(page)
    if (part !== 'the checkout') {
      await goOn(page, 'Shipping', 'Review', 'Payment')
      await page.getByRole('radio', { name: 'Credit card' }).check()
      await page.getByRole('button', { name: 'Place My Order' }).click()
    }
    await expect(page.getByText(lost)).toBeVisible()
    await page.unroute(files)
    const reload = page.waitForEvent('domcontentloaded')
    await page.getByRole('button', { name: 'Refresh' }).click()
    await reload
    await expect(page.getByRole('button', { name: 'Continue to Shipping' })).toBeVisible()
  })

test('a card is paid with in the app, once its bank has asked the shopper', async ({ page }) => {
  await comeToPay(page, 'Credit card')
  const { count } = await orders(page)
  await page.getByRole('button', { name: 'Place My Order' }).click()
  const number = page.getByLabel('Card number')
  const pay = page.getByRole('button', { name: /^Pay / })
  const bank = page.frameLocator('iframe')

  await number.pressSequentially('4000002760003184')
  await expect(number).toHaveValue('4000 0027 6000 3184')
  // What was typed wrong can be put right in the middle.
  await number.press('Home')
  await number.press('Delete')
  await number.pressSequentially('5')
  await number.press('Backspace')
  await number.pressSequentially('4')
  await expect(number).toHaveValue('4000 0027 6000 3184')
  await page.getByLabel('Expiry date').pressSequentially('1239')
  await page.getByLabel('CVV').fill('123')
  await pay.click()
  await expect(page.getByLabel('Card Holder')).toBeFocused()
  await page.getByLabel('Card Holder').fill('Alex Marlow')

  await pay.click()
  await bank.getByRole('button', { name: 'No' }).click()
  await expect(page.getByText('Transaction cancelled')).toBeVisible()
  await pay.click()
  // The app is closed between the money and the order.
  await page.request.post('/demo-shop/delay', { data: { path: 'plumo_order/create', ms: 1000 } })
  const order = page.waitForRequest('**/plumo_order/create*')
  await bank.getByRole('button', { name: 'Yes, pay' }).click()
  await order
  await page.reload()
  await expect(page.getByText("It's ordered!")).toBeVisible({ timeout: 15_000 })
  expect((await orders(page)).count).toBe(count + 1)
})

const meanwhile = (page: Page, data: object) => page.request.post('/demo-shop/meanwhile', { data })

/** What the shop has got and not paid back. */
async function money(page: Page) {
  return Object.values((await (await page.request.get('/demo-shop/money')).json()) as Record<string, number>)
}

/** Types a card that pays, up to the last button. */
async function typeCard(page: Page) {
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await page.getByLabel('Card number').fill('4242424242424242')
  await page.getByLabel('Expiry date').fill('1239')
  await page.getByLabel('CVV').fill('123')
  await page.getByLabel('Card Holder').fill('Alex Marlow')
}

const pay = (page: Page) => page.getByRole('button', { name: /^Pay / })

test('a price that falls while the card is typed is what the card pays', async ({ page }) => {
  await comeToPay(page, 'Credit card')
  await typeCard(page)
  await meanwhile(page, { product: { name: product, price: 100 } })
  const before = (await pay(page).textContent()) ?? ''
  await pay(page).click()
  await expect(page.getByText('The total has changed')).toBeVisible()
  await expect(pay(page)).not.toHaveText(before)
  expect(await money(page)).toEqual([])
  const total = Number(/[\d.]+/.exec((await pay(page).textContent()) ?? '')?.[0])
  await pay(page).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect(await money(page)).toEqual([total])
})

test('the page for cards says why nothing was paid until it is put right', async ({ page }) => {
  await comeToPay(page, 'Credit card', { coupon: 'welcome10' })
  await typeCard(page)
  const number = page.getByLabel('Card number')
  await number.fill('4000000000000002')
  await pay(page).click()
  await expect(number).toHaveAccessibleDescription('Your card was declined.')

  await number.fill('4242424242424242')
  await expect(number).toHaveAccessibleDescription('')
  await page.request.post('/demo-shop/fail', { data: { path: 'payment-intent', status: 500 } })
  await pay(page).click()
  await expect(page.getByRole('alert')).toHaveText(/Something went wrong/)

  await meanwhile(page, { coupon: { code: 'welcome10', isUsedUp: true } })
  await pay(page).click()
  await expect(page.getByRole('alert')).toHaveText(/"welcome10" has been reached. The total has changed/)
  await pay(page).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect(await money(page)).toHaveLength(1)
})

test('whoever is signed out while the card is typed pays nothing, and goes on after the sign-in', async ({
  page,
}) => {
  await comeToPay(page, 'Credit card')
  await typeCard(page)
  await meanwhile(page, { signOut: true })
  await pay(page).click()
  await expect(page.getByText('The shop has signed you out').filter({ visible: true })).toBeVisible()
  expect(await money(page)).toEqual([])
  await page.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await page.keyboard.press('Enter')
  await typeCard(page)
  await pay(page).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect(await money(page)).toHaveLength(1)
})

test('a paid order is finished when the app is opened again right after paying', async ({ page }) => {
  await comeToPay(page, 'Credit card')
  const { count } = await orders(page)
  await typeCard(page)
  await page.request.post('/demo-shop/delay', { data: { path: 'plumo_order/create', ms: 8000 } })
  const order = page.waitForRequest('**/plumo_order/create*')
  await pay(page).click()
  await order
  await page.reload()
  await expect(page.getByText('Your order is being finished')).toBeVisible()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect([(await orders(page)).count, await money(page)]).toMatchObject([count + 1, { length: 1 }])
})

test('an order is finished by itself once the payment server can tell whether its money has come', async ({
  page,
}) => {
  await comeToPay(page, 'Credit card')
  await typeCard(page)
  const question = '**/payments/*/close'
  await page.route(question, (route) => route.fulfill({ status: 503 }))
  await page.clock.install()
  const asked = page.waitForResponse(question)
  await pay(page).click()
  await asked
  await page.clock.fastForward('00:30')
  // The covered home page says it, too.
  const news = page.getByText('finding out whether your payment has arrived').filter({ visible: true })
  await expect(news).toBeVisible()
  await page.unroute(question)
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect(await money(page)).toHaveLength(1)
})

/** The app asks first, as nobody could then finish the order. */
async function signOutUnordered(page: Page) {
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign Out' }).click()
  const question = page.getByRole('dialog').or(page.getByRole('alertdialog'))
  await question.getByRole('button', { name: 'Sign Out' }).click()
  await page.getByRole('button', { name: 'Sign In' }).waitFor()
}

test('whoever signs out with an order that is only paid for gets the money back', async ({ page }) => {
  await comeToPay(page, 'Credit card')
  await typeCard(page)
  await page.request.post('/demo-shop/fail', {
    data: { path: 'plumo_order/create', status: 500, times: 99 },
  })
  await pay(page).click()
  await page.getByText('Paid, but not ordered yet').waitFor()
  await page.goto('/')
  await page.getByText('Your order is being finished').waitFor()
  await signOutUnordered(page)
  expect(await money(page)).toEqual([])
  // It stays to be read.
  await signIn(page)
  await expect(page.getByText('Your money goes back to you')).toBeVisible()
})

test('whoever signs out before anybody can tell whether a payment has arrived gets it back', async ({
  page,
}) => {
  await comeToPay(page, 'Credit card')
  await typeCard(page)
  const question = '**/payments/*/close'
  await page.route(question, () => {})
  const asked = page.waitForRequest(question)
  await pay(page).click()
  await asked
  expect(await money(page)).toHaveLength(1)
  await page.goto('/')
  // Long before the first question has found no answer.
  await page.getByText('finding out whether your payment has arrived').waitFor({ timeout: 10_000 })
  await signOutUnordered(page)
  expect(await money(page)).toEqual([])
})

test('money whose order the shop refuses goes back, and every page says so until it is read', async ({
  page,
}) => {
  await comeToPay(page, 'Credit card')
  await typeCard(page)
  const refusal = { path: 'plumo_order/create', status: 400, message: 'Closed for today.' }
  await page.request.post('/demo-shop/fail', { data: refusal })
  await pay(page).click()
  const news = page.getByRole('status').filter({ hasText: 'Your money goes back to you' })
  await expect(news).toContainText('Closed for today.')
  expect(await money(page)).toEqual([])
  await page.reload()
  await expect(news).toContainText('Closed for today.')
  await tab(page, 'Cart').click()
  await news.getByRole('button', { name: 'Ok' }).click()
  await expect(news).toHaveCount(0)
})

test('PayPal opens in a window of its own; closing that leaves everything as it was', async ({ page }) => {
  // PayPal takes only whole forints.
  await comeToPay(page, 'PayPal', { changes: { env: { VITE_CURRENCY: 'HUF', VITE_PRICE_FORMAT: '0 Ft' } } })
  const { count } = await orders(page)
  const total = page.getByRole('status', { name: 'Total' })
  await expect(total).toHaveText('635 Ft')
  const place = page.getByRole('button', { name: 'Place My Order' })
  const [closed] = await Promise.all([page.waitForEvent('popup'), place.click()])
  await expect(closed.getByRole('heading')).toHaveText('Pay 635 HUF')
  await closed.close()
  await expect(page.getByText('Transaction cancelled')).toBeVisible()
  await page.getByRole('radio', { name: 'Credit card' }).check()
  await expect(total).toHaveText('635.25 Ft')
  await page.getByRole('radio', { name: 'PayPal' }).check()

  const [window] = await Promise.all([page.waitForEvent('popup'), place.click()])
  // The pages of some gateways cut the link to the window that has opened them.
  await window.getByRole('button', { name: 'Approve' }).evaluate(() => void (self.opener = null))
  await window.getByRole('button', { name: 'Approve' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  expect([window.isClosed(), (await orders(page)).count]).toEqual([true, count + 1])
  expect(await money(page)).toEqual([635])
})

for (const [way, button, outcome] of [
  ['Tap', 'Pay', 'Your money goes back to you'],
  ['PayPal', 'Approve', 'nothing was charged'],
] as const)
  test(`whoever pays in the window of ${way} after a reload of the app reads: ${outcome}`, async ({
    page,
  }) => {
    await comeToPay(page, way)
    const place = page.getByRole('button', { name: 'Place My Order' })
    const [window] = await Promise.all([page.waitForEvent('popup'), place.click()])
    const pay = window.getByRole('button', { name: button })
    await pay.waitFor()
    await page.reload()
    await page.getByText('nothing was charged').waitFor()
    await page.getByRole('button', { name: 'Ok' }).click()
    await expect(page.getByText('nothing was charged')).toHaveCount(0)
    await pay.click()
    await expect(page.getByText(outcome)).toBeVisible()
    expect([window.isClosed(), await money(page)]).toEqual([true, []])
  })
