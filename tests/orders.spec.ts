import { expect, test, type Page } from '@playwright/test'
import { buyElsewhere, openShop, placedOrders } from './openShop'
import { addButton, goOn, openCheckout, openProduct, signIn, tab } from './shopper'

const settings = { paymentSettings: { EnableRefundCancel: true } }

/** The number of a new order, whose confirmation shows. */
async function order(page: Page): Promise<string> {
  await tab(page, 'Home').click()
  await addButton(page).click()
  await openCheckout(page)
  await goOn(page, 'Shipping', 'Review', 'Payment')
  await page.getByRole('button', { name: 'Place My Order' }).click()
  await expect(page.getByText("It's ordered!")).toBeVisible()
  const [newest] = await placedOrders(page)
  return newest!.number
}

test('a new order is the first of the history, and can be cancelled once', async ({ page }) => {
  await openShop(page, { settings })
  await signIn(page)
  // The history is known by now, without the new order.
  await page.getByRole('button', { name: 'Order History' }).click()
  await page.getByRole('button', { name: /Order No\. 5105/ }).waitFor()
  await page.goBack()
  const number = await order(page)
  await page.getByRole('button', { name: 'Show All My Orders' }).click()
  const orders = page.getByRole('button', { name: /Order No\./ })
  await expect(orders.first()).toContainText(`Order No. ${number}`)
  await expect(orders.first()).toContainText('Processing')

  await orders.first().click()
  await expect(page.getByRole('listitem').filter({ hasText: 'Processing' })).toHaveAttribute(
    'aria-current',
    'step',
  )
  const changes: string[] = []
  page.on('request', (request) => request.method() === 'PUT' && changes.push(request.url()))
  await page.getByRole('button', { name: 'Cancel' }).click()
  await page.getByRole('button', { name: 'No', exact: true }).click()
  await page.getByRole('button', { name: 'Cancel' }).click()
  await page.getByRole('button', { name: 'Yes' }).dblclick()
  await expect(page.getByRole('button', { name: 'Cancel' })).toBeDisabled()
  expect(changes).toHaveLength(1)
  await page.reload()
  await expect(page.getByRole('heading', { name: `Order No. ${number}` })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Cancel' })).toBeDisabled()
})

test('the shop says why an order can no longer be cancelled', async ({ page }) => {
  await openShop(page, { settings })
  await signIn(page)
  await page.goto('/order-detail?id=5102')
  await page.getByRole('button', { name: 'Cancel' }).click()
  await page.getByRole('button', { name: 'Yes' }).click()
  await expect(page.getByText('Your order can no longer be cancelled.')).toBeVisible()
  await expect(page.getByRole('button', { name: 'Cancel' })).toBeEnabled()
})

test('nobody sees the order of somebody else by its number', async ({ page }) => {
  await openShop(page)
  await page.goto('/order-detail?id=5104')
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible()

  await buyElsewhere(page, 'rubber-fig-in-terracotta')
  const [foreign] = await placedOrders(page)
  expect(foreign?.customer_id).toBe(0)

  await page.goto('/')
  await signIn(page)
  const answers: string[] = []
  page.on('response', async (answer) => {
    if (answer.url().includes('/orders')) answers.push(await answer.text())
  })
  await page.goto(`/order-detail?id=${foreign?.number}`)
  await expect(page.getByText("Can't find this order ID")).toBeVisible()
  await expect.poll(() => answers).toEqual(['[]'])
})

test('whoever has bought a file finds it in the order and on its page, and nobody else does', async ({
  page,
  context,
}) => {
  const slug = 'printable-garden-planner-2027'
  await openShop(page)
  await signIn(page)
  await page.getByRole('button', { name: 'Order History' }).click()
  await page.getByRole('button', { name: /Order No\. 5102/ }).click()
  await page.getByRole('button', { name: 'Download' }).click()
  const file = page.getByRole('button', { name: 'Sowing calendar' })
  const download = context.waitForEvent('response', (reply) => reply.url().includes('download_file='))
  await file.click()
  expect((await download).status()).toBe(200)

  await openProduct(page, slug)
  await expect(page.getByRole('button', { name: 'Download' })).toBeVisible()
  await page.goto('/')
  await tab(page, 'Account').click()
  const signedOut = page.waitForResponse('**/plumo_user/logout')
  await page.getByRole('button', { name: 'Sign Out' }).click()
  await signedOut
  await openProduct(page, slug)
  await expect(page.getByRole('button', { name: 'Download' })).toHaveCount(0)

  // A guest gets it from the confirmation.
  await page.getByRole('button', { name: 'Buy Now' }).click()
  await page.getByRole('button', { name: 'Checkout' }).click()
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay' }).click()
  await page.getByRole('button', { name: 'Download' }).click()
  await expect(page.getByRole('button', { name: 'Sowing calendar' })).toBeVisible()
})
