import { expect, test } from '@playwright/test'
import { changeShop, openShop } from './openShop'
import { signIn, tab } from './shopper'

test('what could not be loaded says so, and comes at the next try', async ({ page }) => {
  const failure = page.getByRole('heading', { name: 'This could not be loaded' })
  const refresh = page.getByRole('button', { name: 'Refresh' })

  await page.route('**/config_en.json*', (route) => route.abort())
  await page.goto('/')
  await expect(failure).toBeVisible()
  await page.unroute('**/config_en.json*')
  await refresh.click()
  await expect(page.getByRole('button', { name: 'Skip' })).toBeVisible()

  await page.route('**/code/{Cart,Products}Screen*.js', (route) => route.abort())
  await openShop(page)
  await page.getByRole('button', { name: 'See All' }).first().click()
  await expect(failure).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await tab(page, 'Cart').click()
  await expect(failure).toBeVisible()
  await page.context().setOffline(true)
  await refresh.click()
  await expect(page.getByText('No internet connection').first()).toBeVisible()
  await page.unroute('**/code/{Cart,Products}Screen*.js')
  await page.context().setOffline(false)
  await expect(page.getByText('Your cart is empty')).toBeVisible()
})

for (const [file, name] of [
  ['**/code/index-*.js', 'the script'],
  ['**/code/showApp-*.css', 'the look'],
  ['**/code/showApp-*.js', 'the views'],
] as const)
  test(`the app opens once the server has ${name} of a page that came without`, async ({ page }) => {
    await page.route(file, (route) => route.fulfill({ status: 404 }))
    const isLost = page.waitForResponse(file)
    await page.goto('/')
    await isLost
    await page.waitForResponse(file)
    await page.unroute(file)
    const skip = page.getByRole('button', { name: 'Skip' })
    await expect(skip).toBeVisible()
    await expect(skip).toHaveCSS('cursor', 'pointer')
  })

test('a page whose code does not come offers another try, and still opens once it is there', async ({
  page,
}) => {
  let send = () => {}
  const isSent = new Promise<void>((resolve) => (send = resolve))
  await page.route('**/code/SearchScreen*.js', (route) => isSent.then(() => route.continue()))
  await openShop(page)
  await page.clock.install()
  await tab(page, 'Search').click()
  await page.clock.fastForward('00:16')
  await expect(page.getByRole('button', { name: 'Refresh' })).toBeVisible()
  send()
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('a part that is lost on the way takes nothing else along', async ({ page }) => {
  await page.route('**/code/{UnreadMessages,MenuBar}*.js', (route) => route.abort())
  await openShop(page)
  const isLost = page.waitForEvent('requestfailed', (request) => request.url().includes('UnreadMessages'))
  await signIn(page)
  await isLost
  await tab(page, 'Home').click()
  await page.getByRole('button', { name: 'Open navigation menu' }).click()
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Refresh' })).toBeVisible()
  await page.keyboard.press('Escape')
  await tab(page, 'Account').click()
  await expect(page.getByRole('button', { name: 'Update Profile' })).toBeVisible()
})

test('the app opens although the device keeps nothing', async ({ page }) => {
  await page.addInitScript(() => {
    IDBDatabase.prototype.transaction = () => {
      throw new DOMException('The database connection is closing', 'InvalidStateError')
    }
  })
  await openShop(page)
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
})

test('whoever returns sees the home page of the last visit until the shop has answered', async ({ page }) => {
  const saying = (title: string) => ({ layout: { HorizonLayout: [{ layout: 'header_text', title }] } })
  await openShop(page, saying('Spring'))
  const spring = page.getByText('Spring')
  await expect(spring).toBeVisible()
  // It is stored in a quiet moment.
  await page.waitForTimeout(3000)

  await changeShop(page, saying('Summer'))
  await page.request.post('/demo-shop/delay', { data: { path: 'config_en', ms: 4000 } })
  await page.reload()
  await expect(spring).toBeVisible({ timeout: 3500 })
  await expect(page.getByText('Summer')).toBeVisible({ timeout: 10_000 })
  await expect(spring).toBeHidden()
})

test('the splash leaves, however late React draws the first page', async ({ page }) => {
  await openShop(page)
  await page.addInitScript(() => {
    // React begins its work with a message to itself.
    const { postMessage } = MessagePort.prototype
    MessagePort.prototype.postMessage = function (...message: [unknown]) {
      setTimeout(() => postMessage.apply(this, message), 1000)
    }
  })
  await page.reload()
  await page
    .getByRole('button', { name: /^Save to Wishlist/ })
    .first()
    .click()
})
