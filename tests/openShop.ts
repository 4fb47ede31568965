import { test, type Page } from '@playwright/test'
import { productId } from '../demo-shop/content/products/index.ts'
import type { Sent } from '../demo-shop/server/cloud/Outbox.ts'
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

/** A guest orders one piece on the shop's website. */
export async function buyElsewhere(page: Page, slug: string) {
  const cart = JSON.stringify({ line_items: [{ product_id: productId(slug), quantity: 1 }] })
  const code = await page.request.post('/wp-json/api/plumo_user/checkout', { data: { order: btoa(cart) } })
  const checkout = await page.request.get(`/checkout?code=${await code.json()}`)
  await page.request.post(checkout.url(), { form: { do: 'pay' } })
}

/** An order as the shop tells it, as far as tests look at it. */
interface PlacedOrder {
  number: string
  customer_id: number
  total: string
  shipping_lines: { method_title: string }[]
  line_items: unknown[]
}

/** All orders of the shop, the last one first. */
export async function placedOrders(page: Page): Promise<PlacedOrder[]> {
  return (await page.request.get('/demo-shop/orders')).json()
}

/** What has gone to phones and mailboxes, the last one last. */
export async function sentMessages(page: Page): Promise<Sent[]> {
  return (await page.request.get('/demo-shop/sent.json')).json()
}

/** The code that has come by SMS. */
export async function sentCode(page: Page): Promise<string> {
  return (await sentMessages(page)).find((message) => message.kind === 'code')!.code
}
