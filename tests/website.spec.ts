import { expect, test, type Page } from '@playwright/test'
import { changeShop, openShop } from './openShop'
import { openProduct, tab } from './shopper'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

async function fillCart(page: Page) {
  await openProduct(page, 'mantel-clock')
  await button(page, 'Buy Now').click()
  await expect(page.getByRole('article')).toHaveCount(1)
}

test('the first visit of a stock WooCommerce offers no account, however late the shop answers', async ({
  page,
}) => {
  const { testId, project } = test.info()
  await page.context().addCookies([{ name: 'demo-shop', value: testId, url: project.use.baseURL! }])
  await changeShop(page, {
    plugin: 'missing',
    env: { VITE_LACKS_PLUGIN: 'yes' },
    layout: { OnBoarding: null },
  })
  await page.request.post('/demo-shop/delay', { data: { path: 'get_currency_rates', ms: 60_000 } })
  await page.goto('/')
  await button(page, 'Skip').click()
  await expect(button(page, 'Done')).toBeVisible()
  await expect(page.getByText(/sign in|account/i)).toHaveCount(0)
  await button(page, 'Done').click()
  await tab(page, 'Account').click()
  await expect(page.getByRole('heading', { name: 'Lantern Quay' })).toBeVisible()
})

test('a stock WooCommerce sells on its own checkout page, and offers nothing that it can’t do', async ({
  page,
}) => {
  const mistakes: string[] = []
  page.on(
    'console',
    (message) => message.text().includes('companion plugin') && mistakes.push(message.text()),
  )
  await openShop(page, { plugin: 'missing' })
  await expect.poll(() => mistakes.length).toBe(1)
  await tab(page, 'Account').click()
  await expect(page.getByRole('heading', { name: 'Lantern Quay' })).toBeVisible()
  await expect(page.getByText(/sign in|currencies/i)).toHaveCount(0)

  // Its text for the card is nothing that a link could carry.
  await openProduct(page, 'market-bouquet')
  await expect(page.getByRole('button', { name: /buy on our website/i })).toBeVisible()

  await fillCart(page)
  await expect(page.getByLabel('Coupon code')).toHaveCount(0)
  await button(page, 'Checkout').click()
  const website = page.frameLocator('iframe')
  await expect(website.getByText('Mantel Clock')).toBeVisible()
  await button(page, 'Back').click()
  await expect(page.getByRole('article')).toHaveCount(1)
  await button(page, 'Checkout').click()
  await website.getByRole('button', { name: 'Pay' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  await expect(page.getByText(/^Order No/i)).toContainText(/\d+/)
  await button(page, 'Back to Shop').click()
  await tab(page, 'Cart').click()
  await expect(page.getByText('Your cart is empty')).toBeVisible()
  await tab(page, 'Account').click()
  await button(page, 'Order History').click()
  await expect(page.getByText(/Order No/)).toBeVisible()
  await expect(button(page, 'Sign In')).toHaveCount(0)

  for (const address of ['/create-product', '/list-chat']) {
    await page.goto(address)
    await button(page, 'Go back to home page').waitFor()
    await expect(button(page, 'Sign In')).toHaveCount(0)
  }
})

test('whoever comes back to the website’s checkout goes on there, or says what came of an order on its way', async ({
  page,
}) => {
  await openShop(page, { plugin: 'missing', env: { VITE_LACKS_PLUGIN: 'yes' } })
  await fillCart(page)
  await button(page, 'Checkout').click()
  const website = page.locator('iframe')
  const form = website.contentFrame().locator('form')
  /** Safari freezes the app with the frame in it, and shows both again. */
  const leaveAndReturn = () =>
    website.evaluate((frame: HTMLIFrameElement) => {
      frame.contentWindow?.dispatchEvent(new Event('pagehide'))
      dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }))
    })
  /** Long enough for the app to look into the frame. */
  const pause = () => page.evaluate(() => new Promise((done) => setTimeout(done, 200)))
  await form.waitFor()
  await pause()
  await leaveAndReturn()
  await expect(website).toHaveCSS('opacity', '1')

  await form.evaluate((element) => element.classList.add('processing'))
  await pause()
  // The website's script gives up as soon as another page is asked for, long before that one shows.
  await form.evaluate((element) => element.classList.remove('processing'))
  await pause()
  await leaveAndReturn()
  await expect(page.getByText('Have you placed your order?')).toBeVisible()
  await button(page, 'Yes').click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
})
