import type { Page } from '@playwright/test'
import { productId } from '../demo-shop/content/products/index.ts'

/** A tab of the bar at the bottom. */
export function tab(page: Page, name: string) {
  return page.getByRole('tab', { name })
}

/** Signs in from the account's tab, which then says who it is. The password is the name. */
export async function signIn(page: Page, name: 'shopper' | 'vendor' | 'help' = 'shopper') {
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign In' }).click()
  await page.getByLabel('Username').fill(name)
  await page.getByRole('textbox', { name: 'Password' }).fill(name)
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Update Profile' }).waitFor()
}

/** Opens the page of a product by its address. */
export function openProduct(page: Page, slug: string) {
  return page.goto(`/product-detail?id=${productId(slug)}`)
}

/** The button on a product's card, or on the first card that has one. */
export function addButton(page: Page, product = '') {
  return page.getByRole('button', { name: `Add to cart: ${product}` }).first()
}

/** Puts a product into the cart, with these options, and goes back to where the shopper was. */
export async function addToCart(page: Page, slug: string, ...options: string[]) {
  await openProduct(page, slug)
  for (const name of options) await page.getByRole('radio', { name }).click()
  await page.getByRole('button', { name: 'Add To Cart', exact: true }).click()
  await page.getByRole('button', { name: 'Back' }).click()
}

export async function openCheckout(page: Page) {
  await tab(page, 'Cart').click()
  await page.getByRole('button', { name: 'Checkout' }).click()
}

/** Goes through steps of the checkout, whose buttons name the next one. */
export async function goOn(page: Page, ...steps: string[]) {
  for (const step of steps) await page.getByRole('button', { name: `Continue to ${step}` }).click()
}

/** Quick taps on one spot. Each says itself when the finger came, or a busy machine would part them. */
export async function tapQuickly(page: Page, { x, y }: { x: number; y: number }, taps: number) {
  const finger = await page.context().newCDPSession(page)
  const start = Date.now() / 1000
  for (let tap = 0; tap < taps; tap++) {
    const timestamp = start + tap / 10
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp })
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
  }
}

/** Runs in the page, which then lets go of what it shows when something above grows, as Safari does before 27. */
export function letGo() {
  const { supports } = CSS
  CSS.supports = (...asked: [string]) => asked[0] !== 'overflow-anchor' && supports(...asked)
  const style = new CSSStyleSheet()
  style.replaceSync('* { overflow-anchor: none }')
  document.adoptedStyleSheets.push(style)
}
