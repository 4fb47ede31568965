import { test, type Page } from '@playwright/test'
import { productId } from '../demo-shop/content/products/index.ts'
import type { SettingsChanges } from '../src/common/config/changeSettings'

interface Changes {
  /** Settings of `src/common/config`: `{ advancedSettings: { EnablePointReward: true } }`. */
  settings?: SettingsChanges
  /** Values of `.env`. */
  env?: Partial<ImportMetaEnv>
  /** A stock WooCommerce: nobody can sign in, and its website sells. */
  plugin?: 'missing'
  /** What the shop sells, by its name in `assortments`: `large` are 500 products. */
  assortment?: string
  /** A whole layout document to begin with, by its name in `wholeLayouts`. */
  document?: string
  /** Parts of the layout document: `{ Setting: { ProductDetail: 'fullSizeImageType' } }`; see `changeLayout`. */
  layout?: Record<string, unknown>
}

/** Opens the app, with a demo shop of its own, as a shopper who has seen its first-run pages. */
export async function openShop(page: Page, changes?: Changes) {
  const { testId, project } = test.info()
  await page.context().addCookies([{ name: 'demo-shop', value: testId, url: project.use.baseURL! }])
  if (changes) await changeShop(page, changes)
  await page.goto('/')
  await page.getByRole('button', { name: 'Skip' }).click()
  await page.getByRole('button', { name: 'Done' }).click()
  await page.getByRole('tablist').waitFor()
}

/** Shows the app otherwise from its next start on. */
export async function changeShop(page: Page, changes: Changes) {
  const answer = await page.request.post('/demo-shop/changes', { data: changes })
  if (!answer.ok()) throw new Error(await answer.text())
}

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

/** A guest orders one piece on the shop's website. */
export async function buyElsewhere(page: Page, slug: string) {
  const cart = JSON.stringify({ line_items: [{ product_id: productId(slug), quantity: 1 }] })
  const code = await page.request.post('/wp-json/api/plumo_user/checkout', { data: { order: btoa(cart) } })
  const checkout = await page.request.get(`/checkout?code=${await code.json()}`)
  await page.request.post(checkout.url(), { form: { do: 'pay' } })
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
