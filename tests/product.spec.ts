/*
 * Drives a product's page as a shopper would: choosing options, buying, looking through the
 * gallery and losing the connection, then checks what the page and the cart show. Most tests begin
 * with startAt; the two that need another layout or a small screen call openShop themselves.
 * Failing and slow answers come from routes set within a test, so the order of route, reload and
 * unroute decides what the page gets to see.
 */
import { expect, test, type Page } from '@playwright/test'
import { openShop } from './openShop'
import { openProduct, tab } from './shopper'

async function startAt(page: Page, slug: string) {
  await openShop(page)
  await openProduct(page, slug)
}

const buyNow = (page: Page) => page.getByRole('button', { name: 'Buy Now' })

test('what was chosen outlasts a reload, and is what stands in the cart', async ({ page }) => {
  await startAt(page, 'electric-guitar-vesper')
  await expect(page.getByRole('radio', { name: 'Red' })).toBeChecked()
  await page.getByRole('radio', { name: 'Teal' }).click()
  await page.getByText('Heavy-duty').click()
  await page.getByRole('button', { name: 'One more' }).click()
  await page.reload()
  // One guitar is 2,690 AED and Heavy-duty adds 35, so two make 2 × 2,725 = 5,450. The total is
  // read after the reload, so it stands only if the option and the quantity were both kept.
  await expect(page.getByRole('status', { name: 'Total' })).toHaveText('5,450 AED')
  await buyNow(page).click()

  const line = page.getByRole('article').filter({ hasText: 'Electric Guitar Vesper' })
  await expect(line).toContainText('Teal')
  await expect(line).toContainText('Heavy-duty')
  await expect(line).toContainText('2,725 AED')
  await expect(line.getByRole('textbox')).toHaveValue('2')
})

test('the pictures follow a choice, and then stay where the shopper left them', async ({ page }) => {
  await startAt(page, 'electric-guitar-vesper')
  // The labels count from 1 but nth() counts from 0, so isShown(3) means the thumbnail labelled 4.
  const thumbnails = page.getByLabel(/^[1-5]$/)
  const isShown = (index: number) => expect(thumbnails.nth(index)).toHaveAttribute('aria-current', 'true')
  await page.getByRole('radio', { name: 'Teal' }).click()
  await isShown(3)
  for (const [width, height] of [
    [844, 390],
    [390, 844],
  ] as const) {
    await page.setViewportSize({ width, height })
    // The check passes as soon as it finds the right thumbnail, so without this pause it could
    // pass before a late jump to another picture.
    await page.waitForTimeout(500)
    await isShown(3)
  }
  await thumbnails.first().click()
  await isShown(0)
  await page.getByRole('button', { name: 'Shopping cart' }).click()
  await expect(page.getByText('Your cart is empty')).toBeVisible()
  // The first picture isn't the one that Teal brings up. Coming back to it shows that the
  // shopper's own pick outweighs the colour that is still chosen.
  await page.goBack()
  await page.waitForTimeout(500)
  await isShown(0)
})

test('a missing choice is pointed out, one after the other', async ({ page }) => {
  await startAt(page, 'market-bouquet')
  const group = (name: string) => page.getByRole('group').filter({ hasText: name })
  const demand = 'Please select the required options!'

  await buyNow(page).click()
  await expect(group('Gift-wrap')).toContainText(demand)
  // Nothing presses "Buy Now" between this choice and the next check: filling the first gap has to
  // move the demand on to the next group by itself.
  await page.getByText('Glass vase').click()
  await expect(group('Message for the card')).toContainText(demand)
  await buyNow(page).click()
  await page.getByRole('textbox', { name: 'Message' }).fill('Happy birthday, Anne-Marie')
  // The vase and the message must both outlast the reload, or the next press would meet the demand
  // again instead of filling the cart.
  await page.reload()
  await buyNow(page).click()
  await expect(page.getByRole('article')).toContainText('Glass vase, Happy birthday, Anne-Marie')
})

test('the gallery of the menu leaves the page at the picture that it ended on', async ({ page }) => {
  await startAt(page, 'electric-guitar-vesper')
  await page.getByRole('button', { name: 'Show menu' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Show Gallery' }).click()
  const gallery = page.locator('.image-gallery')
  // It hears no key while it opens.
  await expect(async () => {
    // Each round presses the key anew, and the limit of one second ends a round early enough for
    // another. A single press could fall into the opening and be lost.
    await page.keyboard.press('ArrowRight')
    await expect(gallery).toContainText('2 / ', { timeout: 1000 })
  }).toPass()
  await gallery.getByRole('button', { name: 'Close' }).click()
  // The gallery is closed by now, so this is the page's own thumbnail. The exact match keeps out
  // other labels that merely contain a 2.
  await expect(page.getByLabel('2', { exact: true })).toHaveAttribute('aria-current', 'true')

  // "Back" closes it also while it opens.
  await page.getByRole('button', { name: 'Show Gallery' }).first().click()
  await gallery.waitFor()
  await page.goBack()
  await expect(gallery).toBeHidden()
  // "Back" may use up only the gallery's step in the history; the product has to stay open beneath
  // it.
  await expect(page).toHaveURL(/product-detail/)
})

test('a gallery that a lost line keeps away says so, and opens after "Refresh"', async ({ page }) => {
  await startAt(page, 'electric-guitar-vesper')
  const picture = page.getByRole('button', { name: /^Show Gallery: .*1 \/ / })
  await picture.waitFor()
  // Only the gallery's own code is cut off. The rest of the page keeps working and can show the
  // message.
  await page.route('**/code/ImageGallery*', (route) => route.abort())
  await picture.click()
  await expect(page.getByText('The shop doesn’t answer. Please try again.')).toBeVisible()
  await page.unroute('**/code/ImageGallery*')
  // Firefox doesn't ask again for what didn't come, before the page is loaded anew.
  const reload = page.waitForEvent('domcontentloaded')
  await page.getByRole('button', { name: 'Refresh' }).click()
  // The wait was set up before the press, since a load that finished quickly would otherwise go
  // unnoticed. The click below has to land on the new page, not on the old one.
  await reload
  await picture.click()
  await expect(page.locator('.pswp')).toBeVisible()
})

test('a slow finger slides the gallery away after a sixth of the diagonal, and not before', async ({
  page,
}) => {
  await startAt(page, 'electric-guitar-vesper')
  // Opens one gallery, not two.
  await page.getByRole('button', { name: 'Show Gallery' }).first().dblclick()
  const gallery = page.locator('.image-gallery')
  // Playwright has no call for a finger that drags, so the touches go through the DevTools
  // protocol, which only Chromium speaks.
  const finger = await page.context().newCDPSession(page)
  // Moves a finger down from y = 300 in ten equal steps, rests, and lifts it. With a way of 100 it
  // passes 310, 320 and so on up to 400.
  const slide = async (way: number) => {
    const touch = (type: 'touchStart' | 'touchMove', y: number) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 180, y }] })
    await touch('touchStart', 300)
    for (let step = 1; step <= 10; step++) await touch('touchMove', 300 + (way * step) / 10)
    // At rest, a finger doesn't throw the picture.
    await page.waitForTimeout(200)
    // Repeats the last position, so that the newest move before the lift covers no distance and
    // only the way counts, not the speed.
    await touch('touchMove', 300 + way)
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
  const { width = 0, height = 0 } = page.viewportSize() ?? {}
  // On a screen of 390 × 844 the diagonal is about 930 and a sixth of it about 155. The first
  // slide would then be about 132 long and the second 175, one on each side of the limit.
  const sixth = Math.hypot(width, height) / 6
  // It hears no finger while it opens.
  await page.waitForTimeout(1000)
  await slide(sixth * 0.85)
  // A gallery on its way out is still visible for a moment, so the check has to wait until a
  // closing would be over.
  await page.waitForTimeout(1000)
  await expect(gallery).toBeVisible()
  await slide(sixth + 20)
  await expect(gallery).toBeHidden()
})

test('what is sold out or gone says so, and a lost connection offers another try', async ({ page }) => {
  await startAt(page, 'everyday-tee')
  await page.getByRole('radio', { name: 'Olive' }).click()
  await expect(page.getByRole('button', { name: 'Out of stock' })).toBeDisabled()
  // The match is exact because a name otherwise also fits as a part of a longer one, in upper or
  // lower case.
  await page.getByRole('radio', { name: 'SM', exact: true }).click()
  await expect(buyNow(page)).toBeEnabled()

  await page.route('**/products/**', (route) => route.abort())
  await page.reload()
  const refresh = page.getByRole('button', { name: 'Refresh' })
  await refresh.waitFor()
  // The route has to go before the press, or the second try would be aborted like the first.
  await page.unroute('**/products/**')
  await refresh.click()
  await expect(buyNow(page)).toBeEnabled()

  await page.context().setOffline(true)
  await page.getByRole('button', { name: 'Back' }).click()
  await page.getByRole('article').getByText('Breton Top').first().click()
  await refresh.first().waitFor()
  // Nobody presses "Refresh" this time: once the connection is back, the page has to load the
  // product by itself.
  await page.context().setOffline(false)
  await expect(buyNow(page)).toBeEnabled()

  await page.goto('/product-detail?id=999999')
  await expect(page.getByRole('heading', { name: 'Not Found' })).toBeVisible()
  await page.getByRole('button', { name: 'Go back to home page' }).click()
  await expect(tab(page, 'Home')).toBeVisible()
})

test('the buttons that buy come with the price, which would push them from under a finger', async ({
  page,
}) => {
  await startAt(page, 'mantel-clock')
  let answer = () => {}
  // A promise runs its function at once, so answer already holds the real resolve when the route
  // is set. Requests that come after answer() pass without a wait, as the promise stays resolved.
  const isAnswered = new Promise<void>((resolve) => (answer = resolve))
  await page.route('**/products/**', async (route) => {
    await isAnswered
    await route.continue()
  })
  // Returns as soon as the new document begins to arrive. The checks below need the time in which
  // the product is still held back.
  await page.reload({ waitUntil: 'commit' })
  // toBeHidden also passes on an empty page. Waiting for "Back" first proves that the page is
  // drawn and only the buying button is absent.
  await page.getByRole('button', { name: 'Back' }).waitFor()
  await expect(buyNow(page)).toBeHidden()
  answer()
  await expect(buyNow(page)).toBeEnabled()
})

test('the parts of a group arrive in the cart as chosen, and a booking asks for its price and goes on on the website', async ({
  page,
}) => {
  await startAt(page, 'first-tools-complete')
  const add = page.getByRole('button', { name: 'Add To Cart' }).last()
  const more = (name: string) => page.getByRole('group', { name }).getByRole('button', { name: 'One more' })
  await more('Red Toolbox').click()
  await more('Red Toolbox').click()
  await more('Adjustable Wrench').click()
  await expect(page.getByRole('status', { name: 'Total' })).toHaveText('536 AED')
  await add.click()
  await expect(page.getByText('has been added to your cart')).toBeVisible()

  await openProduct(page, 'pottery-evening-for-two')
  await expect(page.getByText('Booking cost: 230.00 AED')).toBeVisible()
  await page.getByRole('group', { name: 'Duration' }).getByRole('button', { name: 'One more' }).click()
  await expect(page.getByText('Booking cost: 420.00 AED')).toBeVisible()
  // Has to listen before the press, or the new window could open unnoticed.
  const website = page.waitForEvent('popup')
  await page.getByRole('button', { name: 'Book Now' }).click()
  await expect((await website).getByRole('button', { name: 'Book' })).toBeVisible()

  await page.goto('/')
  await tab(page, 'Cart').click()
  const quantities = page.getByRole('article').getByRole('textbox')
  // One field for the toolbox and one for the wrench: the group arrives as separate lines, and the
  // booking, which went on on the website, adds no field. The longer limit leaves time for the
  // cart to load after the fresh start.
  await expect(quantities).toHaveCount(2, { timeout: 15_000 })
  await expect(page.getByRole('article').filter({ hasText: 'Red Toolbox' }).getByRole('textbox')).toHaveValue(
    '2',
  )
})

test('the texts slide over the pictures, and all that can be bought is in reach', async ({ page }) => {
  await openShop(page, { layout: { Setting: { ProductDetail: 'fullSizeImageType' } } })
  await openProduct(page, 'electric-guitar-vesper')
  const option = page.getByText('Heavy-duty+ 35 AED')
  await expect(option).not.toBeInViewport()
  const handle = page.getByRole('button', { name: 'Show Details' })
  await handle.click()
  await option.click()
  // The arrow key on the handle lowers the texts again, so the sheet can be worked without a
  // finger.
  await handle.press('ArrowDown')
  await expect(option).not.toBeInViewport()
  // 2,690 + 35 = 2,725: the option stays chosen after the texts have slid away.
  await expect(page.getByRole('status', { name: 'Total' })).toHaveText('2,725 AED')
})

test('a phone held sideways keeps the tabs and the way to buy on the screen', async ({ page }) => {
  await page.setViewportSize({ width: 740, height: 340 })
  await openShop(page)
  // A ratio of 1 asks for the whole tab. Without it, a sliver at the edge of the screen would do.
  await expect(tab(page, 'Cart')).toBeInViewport({ ratio: 1 })
  await openProduct(page, 'mantel-clock')
  await expect(page.getByRole('button', { name: 'Buy Now' })).toBeInViewport({ ratio: 1 })
})
