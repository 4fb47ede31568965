/*
 * Uses the shop mainly by keyboard, and checks where the focus lands after each change and what
 * the status region says. The helper press tabs to a target and presses Enter, and arriveAt checks
 * the heading and the accessibility of the page that follows. They build on each other: tabbing
 * starts wherever the last action has left the focus, so a lost focus shows as a target too many
 * stops away. The test of "Undo" uses clicks and a simulated clock instead.
 */
import { expect, test, type Locator, type Page } from '@playwright/test'
import axe from 'axe-core'
import { openShop } from './openShop'
import { addButton, openProduct, signIn, tab } from './shopper'

/** Nobody presses Tab more often than that to come to the next thing. */
const MOST_STOPS = 20

/**
 * Tab is pressed before the first look, so a target that has the focus already counts only when
 * Tab comes round to it again. After 20 stops without success it throws.
 */
async function press(page: Page, target: Locator) {
  for (let stop = 0; stop < MOST_STOPS; stop++) {
    await page.keyboard.press('Tab')
    // evaluateAll doesn't wait: with no match the element is undefined, which is never the active
    // one, and the next Tab follows.
    if (await target.evaluateAll(([element]) => element === document.activeElement)) {
      await page.keyboard.press('Enter')
      return
    }
  }
  throw new Error(`Tab doesn't lead to ${target}`)
}

/** What a page is called has the focus, and nothing on it is wrong by the rules for accessible websites. */
async function arriveAt(page: Page, name: string) {
  await expect(page.getByRole('heading', { name }).first()).toBeFocused()
  // What fades in has less contrast until it is there.
  await expect(async () => {
    // The source of axe and the call go to the page as one script. The value of its last
    // expression is a promise, which evaluate waits for.
    const { violations }: axe.AxeResults = await page.evaluate(`${axe.source}; axe.run()`)
    // Faults are listed as rule and markup, so a failed comparison with the empty list names each
    // of them.
    expect(violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`))).toEqual([])
  }).toPass({ timeout: 15_000 })
}

test('a keyboard leads from the search to the order, and a screen reader hears of each step', async ({
  page,
}) => {
  await openShop(page)
  await signIn(page)
  const said = page.getByRole('status').last()
  const button = (name: string) => page.getByRole('button', { name, exact: true })

  // Account is the last tab, so the right arrow has to go round to Home, the first.
  await tab(page, 'Account').focus()
  await page.keyboard.press('ArrowRight')
  await expect(page).toHaveTitle('Lantern Quay')
  await press(page, button('What are you looking for?'))
  await expect(page.getByRole('searchbox')).toBeFocused()
  await page.keyboard.type('teapot')
  await page.keyboard.press('Enter')
  await expect(said).toContainText('2 items')
  await press(page, button('Enamel Teapot'))
  await arriveAt(page, 'Enamel Teapot')
  // The skip button spares the shopper the way through the whole page and must put the focus right
  // on the button that buys.
  await press(page, button('Skip to the bottom bar'))
  await expect(button('Add To Cart')).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(said).toContainText('has been added to your cart')
  await page.goBack()
  // Going back returns the focus to the card that was left, not to the top of the list.
  await expect(button('Enamel Teapot')).toBeFocused()
  await page.goBack()

  await tab(page, 'Home').focus()
  // From Home the first step goes round to Account, the second to the cart.
  await page.keyboard.press('ArrowLeft')
  await page.keyboard.press('ArrowLeft')
  await press(page, button('Remove: Enamel Teapot'))
  // The removed line takes its button with it, so the focus moves to "Undo". Enter then restores
  // the line, without which there would be nothing to check out.
  await expect(button('Undo')).toBeFocused()
  await page.keyboard.press('Enter')
  await arriveAt(page, 'My Cart')
  await press(page, button('Checkout'))
  await arriveAt(page, 'Checkout')
  for (const step of ['Shipping', 'Review', 'Payment']) {
    await press(page, button(`Continue to ${step}`))
    await arriveAt(page, step)
  }
  const create = { path: 'plumo_order/create' }
  // The delay keeps the request open long enough for "Processing…" to be heard, and the status 400
  // refuses this first attempt.
  await page.request.post('/demo-shop/delay', { data: { ...create, ms: 1500 } })
  await page.request.post('/demo-shop/fail', { data: { ...create, status: 400 } })
  await press(page, button('Place My Order'))
  await expect(said).toContainText('Processing…')
  await expect(page.getByRole('alert')).toBeVisible()
  // After the refusal the focus is back on the button, so a single Enter tries again, and this
  // time the order goes through.
  await expect(button('Place My Order')).toBeFocused()
  await page.keyboard.press('Enter')
  await arriveAt(page, "It's ordered!")
})

test('the focus goes to what an order still lacks, and on from what has gone', async ({ page }) => {
  await openShop(page)
  await openProduct(page, 'reading-glasses-otto')
  const add = page.getByRole('button', { name: 'Add To Cart', exact: true })
  // A key is pressed whether the button takes it already or not.
  await expect(add).toBeEnabled()
  await add.press('Enter')
  // Instead of adding the glasses, the press leads to the options that are still open.
  await expect(page.locator('summary', { hasText: 'Please select the required options!' })).toBeFocused()
  await page.getByRole('radio', { name: '+1.5' }).press('Space')
  await add.press('Enter')
  await page.getByRole('button', { name: 'Shopping cart, 1 item' }).press('Enter')
  await expect(page.getByRole('heading', { name: 'My Cart' })).toBeFocused()

  const code = page.getByLabel('Coupon code')
  await code.press('Enter')
  await expect(page.getByRole('status').last()).toContainText('Please enter your code')
  await code.fill('welcome10')
  await code.press('Enter')
  // A code that is accepted moves the focus to the button that removes it; removing it sends the
  // focus back to "Apply".
  await expect(page.getByRole('button', { name: 'Remove: welcome10' })).toBeFocused()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: 'Apply' })).toBeFocused()
})

test('"Undo" waits until the shopper does something else', async ({ page }) => {
  // The clock has to be replaced before the app starts, so that the timers it sets run on the
  // simulated time.
  await page.clock.install()
  await openShop(page)
  await addButton(page, 'Console Table Radio').click()
  await tab(page, 'Cart').click()
  const remove = page.getByRole('button', { name: 'Remove: Console Table Radio' })
  const undo = page.getByRole('button', { name: 'Undo' })
  await remove.click()
  await undo.waitFor()
  // A minute passes without any action, and "Undo" must still be there to be clicked.
  await page.clock.runFor(60_000)
  await undo.click()
  await remove.click()
  await undo.waitFor()
  // Now the shopper clicks elsewhere between the minutes. It is repeated because one round need
  // not be enough for the button to go.
  await expect(async () => {
    await page.clock.runFor(60_000)
    await page.getByRole('heading', { name: 'My Cart' }).click()
    await expect(undo).toHaveCount(0, { timeout: 1000 })
  }).toPass()
})

test('the arrow keys lead through a list that closes with a choice', async ({ page }) => {
  await openShop(page)
  await page.getByRole('button', { name: 'Clothing' }).first().press('Enter')
  await page.getByRole('button', { name: 'Sort By' }).press('Enter')
  // The first arrow starts from "Date" and the second goes one further; only Enter makes the
  // choice and closes the dialog.
  await page.getByRole('radio', { name: 'Date' }).press('ArrowDown')
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The cheapest.
  await expect(page.getByRole('article').first()).toContainText('Patterned Socks')
})

test('Escape leads from the filter back to its button', async ({ page }) => {
  await openShop(page)
  await page.goto('/products?category=19')
  const filter = page.getByRole('button', { name: 'Filter', exact: true })
  await filter.press('Enter')
  await expect(page.getByRole('heading', { name: 'Filter' })).toBeFocused()
  // Escape closes the filter, and the focus must return to the button that opened it.
  await page.keyboard.press('Escape')
  await expect(filter).toBeFocused()
})
