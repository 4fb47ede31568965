import { expect, test, type Page, type Route } from '@playwright/test'
import { changeShop, openShop, sentCode } from './openShop'
import { addButton, openCheckout, signIn, tab } from './shopper'

test('a wrong password is told beside its field, and the right one signs in once', async ({ page }) => {
  await openShop(page)
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign In' }).click()
  const password = page.getByRole('textbox', { name: 'Password' })
  const submit = page.locator('form').getByRole('button', { name: 'Sign In' })
  await submit.click()
  await expect(page.getByLabel('Username')).toHaveAccessibleDescription('Please enter your username or email')

  await page.getByLabel('Username').fill(' shopper ')
  await password.fill('wrong')
  await submit.click()
  await expect(password).toHaveAccessibleDescription(
    'Error: The password you entered for the username shopper is incorrect. Lost your password?',
  )

  const asked: string[] = []
  page.on('request', (request) => asked.push(new URL(request.url()).pathname))
  await password.fill('shopper')
  await submit.dblclick()
  await expect(page.getByRole('heading', { name: 'Alex Marlow' })).toBeVisible()
  expect(asked.filter((path) => path.includes('generate_auth_cookie'))).toHaveLength(1)
})

test('whoever goes back from a sign-in without an answer can sign in anew, and stays who they are then', async ({
  page,
}) => {
  await openShop(page)
  let answer = () => {}
  const isAnswered = new Promise<void>((resolve) => (answer = resolve))
  const login = '**/generate_auth_cookie/**'
  const hold = (route: Route) => isAnswered.then(() => route.continue())
  await page.route(login, hold, { times: 1 })
  const asked = page.waitForRequest(login)
  void signIn(page).catch(() => {})
  await asked
  await page.getByRole('button', { name: 'Back' }).click()
  await signIn(page, 'vendor')
  const late = page.waitForResponse('**/get_currentuserinfo*')
  answer()
  await late
  await page.waitForTimeout(500)
  await expect(page.getByRole('heading', { name: 'Mara Lindqvist' })).toBeVisible()
})

test('a sign-in lasts until the shopper signs out, in every window', async ({ page, context }) => {
  const other = await context.newPage()
  await openShop(page)
  await other.goto('/')
  await tab(other, 'Account').click()
  await signIn(page)
  await expect(other.getByRole('heading', { name: 'Alex Marlow' })).toBeVisible()
  await page.reload()
  await tab(page, 'Account').click()
  // Where the shop doesn't hear of it, it does at the next start.
  const logout = '**/plumo_user/logout'
  const isLost = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/logout'))
  await page.route(logout, (route) => route.abort())
  await page.getByRole('button', { name: 'Sign Out' }).click()
  for (const window of [page, other])
    await expect(window.getByRole('button', { name: 'Sign In' })).toBeVisible()
  await isLost
  const isTold = page.waitForResponse(logout)
  await page.reload({ waitUntil: 'commit' })
  await page.unroute(logout)
  await isTold
  await tab(page, 'Account').click()
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible()
})

test('a shop for signed-in shoppers only shows itself to nobody else', async ({ page, context }) => {
  const { testId, project } = test.info()
  await context.addCookies([{ name: 'demo-shop', value: testId, url: project.use.baseURL! }])
  const settings = { loginSettings: { IsRequiredLogin: true } }
  await changeShop(page, { settings })
  // The page that a link has asked for opens once, and takes the place of the first-run pages.
  await page.goto('/products?order=cheapest')
  await page.getByLabel('Username').fill('shopper')
  await page.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Back' }).click()
  await tab(page, 'Account').waitFor()

  const other = await context.newPage()
  await other.goto('/')
  await tab(other, 'Account').click()
  await other.getByRole('button', { name: 'Sign Out' }).click()
  for (const window of [other, page]) {
    await expect(window.getByLabel('Username')).toBeVisible()
    await expect(window.getByRole('tablist')).toHaveCount(0)
    await expect(window.getByRole('button', { name: 'Back' })).toHaveCount(0)
  }
  await page.getByLabel('Username').fill('shopper')
  await page.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await page.keyboard.press('Enter')
  for (const window of [other, page]) await expect(tab(window, 'Account')).toBeVisible()

  // Where nobody can sign in, everybody may enter.
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign Out' }).click()
  await page.getByLabel('Username').waitFor()
  await changeShop(page, { settings, plugin: 'missing', env: { VITE_LACKS_PLUGIN: 'yes' } })
  await page.goto('/')
  await tab(page, 'Account').waitFor()
})

test('a sign-in that the shop has ended is told in every window, and one new one serves them all', async ({
  page,
  context,
}) => {
  const other = await context.newPage()
  let login = ''
  for (const window of [page, other]) {
    window.on('request', (request) => (login = request.headers()['user-cookie'] ?? login))
  }
  await openShop(page)
  await signIn(page)
  await other.goto('/')
  await tab(other, 'Account').click()
  const endLogin = () =>
    page.request.post('/wp-json/api/plumo_user/logout', { headers: { 'User-Cookie': login } })
  await page.reload()
  await tab(page, 'Account').click()
  await expect(page.getByRole('button', { name: 'Update Profile' })).toBeVisible()
  expect(login).not.toBe('')
  await endLogin()

  await page.getByRole('button', { name: 'Order History' }).click()
  for (const window of [page, other])
    await expect(window.getByText('The shop has signed you out')).toBeVisible()
  await expect(page.getByLabel('Username')).toHaveValue('shopper')
  await other.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await other.keyboard.press('Enter')
  await expect(other.getByRole('heading', { name: 'Alex Marlow' })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Order History' })).toBeVisible()
  await expect(page.getByRole('button', { name: /Order No/ }).first()).toBeVisible()

  // It may end while nobody looks, for an hour or more.
  await endLogin()
  await page.clock.setFixedTime(Date.now() + 61 * 60_000)
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(page.getByText('The shop has signed you out')).toBeVisible()
})

test('what was typed in the checkout goes with the shopper, also from another window', async ({
  page,
  context,
}) => {
  const other = await context.newPage()
  await openShop(page)
  await signIn(page)
  const openStreet = async (window: Page) => {
    await openCheckout(window)
    const street = window.getByLabel('Street Name')
    await expect(street).toHaveValue(/./)
    return street
  }
  await other.goto('/')
  await addButton(other).click()
  await (await openStreet(other)).fill('Old Lane 1')
  await page.getByRole('button', { name: 'Sign Out' }).click()
  await expect(other.getByRole('heading', { name: 'Sign in to your account' })).toBeVisible()
  await signIn(page)
  await expect(await openStreet(page)).not.toHaveValue('Old Lane 1')
})

test('whoever registers on the way to the checkout comes back to the cart, signed in', async ({ page }) => {
  await openShop(page, { settings: { paymentSettings: { GuestCheckout: false } } })
  await addButton(page).click()
  await openCheckout(page)
  await page.getByRole('button', { name: 'Create an account' }).click()
  const submit = page.locator('form').getByRole('button', { name: 'Create an account' })
  await page.getByLabel('First Name').fill('Ann')
  await page.getByLabel('Last Name').fill('Lee')
  const email = page.getByLabel('Enter your email')
  await email.fill('shopper@shop.example')
  await page.getByRole('textbox', { name: 'Enter your password' }).fill('secret')
  await submit.click()
  const terms = page.getByRole('checkbox')
  await expect(terms).toBeFocused()
  await page.getByRole('button', { name: 'Privacy and Terms' }).click()
  await expect(page.getByText('We know what you ordered')).toBeVisible()
  await page.goBack()
  await expect(terms).not.toBeChecked()
  await terms.check()
  await submit.click()
  await expect(email).toHaveAccessibleDescription(/already registered/)

  await email.fill('ann@shop.example')
  await submit.dblclick()
  await page.getByText('Welcome Ann Lee!').waitFor()
  await page.getByRole('button', { name: 'Checkout' }).click()
  await expect(page.getByLabel('Email', { exact: true })).toHaveValue('ann@shop.example')
  await page.reload()
  await tab(page, 'Account').click()
  await expect(page.getByRole('heading', { name: 'Ann Lee' })).toBeVisible()
})

test('a code that came by SMS signs in with its last digit', async ({ page }) => {
  await openShop(page, { settings: { loginSettings: { showSMSLogin: true } } })
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign In' }).click()
  await page.getByRole('button', { name: 'Phone' }).click()
  // As phones fill it in.
  await page.getByRole('textbox', { name: 'Phone' }).fill('+971505550100')
  await page.getByRole('button', { name: 'Get code' }).click()
  await page.getByText('Enter the code sent to').waitFor()
  const code = await sentCode(page)
  await page.keyboard.type(code === '000000' ? '111111' : '000000')
  await expect(page.getByText('This code is not valid')).toBeVisible()

  // The code is used up by then, and stays good for another try with the shop.
  await page.request.post('/demo-shop/fail', { data: { path: 'firebase_sms_login', times: 2 } })
  await page.keyboard.type(code)
  await expect(page.getByText('Something went wrong')).toBeVisible()
  await page.getByRole('button', { name: 'Verify' }).click()
  await expect(page.getByRole('heading', { name: '+971505550100' })).toBeVisible()
})
