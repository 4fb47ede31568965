import type { Page } from '@playwright/test'
import fixtures from '../../src/entities/fixtures/products.json'
import { Product } from '../../src/entities/Product'
import { storedCart } from '../../src/models/cart/storedCart'
import { median, repeat, type Measure } from './Measure'
import { newPhone, opened, slowProcessor, withStage, type Stage } from './phone'

function products(count: number): Product[] {
  const description = `<p>${'Soft cotton, made to last. '.repeat(25)}</p>`
  return Array.from({ length: count }, (_, id) =>
    Product.fromJson({ ...fixtures.v3.simple, id, description }),
  )
}

/** What the device keeps of a shopper who collects. */
function fullDevice(): Record<string, unknown> {
  const choices = products(200).map((product) => ({ product, quantity: 1, options: {}, addons: [] }))
  return {
    'vendelo/cart': storedCart.write(choices),
    'vendelo/wishlist': products(500).map((product) => product.toJson()),
  }
}

/** A slow phone that keeps these items and has had the app open before. */
async function openPhone(stage: Stage, items: Record<string, unknown>): Promise<Page> {
  const { page, devTools } = await newPhone(stage, items)
  await slowProcessor(devTools)
  await start(page, stage)
  return page
}

/** From the call of the address until the tabs can be tapped. */
async function start(page: Page, { address }: Stage): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' })
  return opened(page, [{ selector: '[role=tab]' }])
}

/** The phone app starts with all of its files at hand. */
export function measure(): Promise<Measure[]> {
  return withStage(async (stage) => {
    const emptyPhone = await openPhone(stage, {})
    const fullPhone = await openPhone(stage, fullDevice())
    await fullPhone.getByText('99+').waitFor()
    // In pairs, which a busy machine disturbs less.
    const starts = await repeat(21, async () => {
      const empty = await start(emptyPhone, stage)
      return { empty, more: (await start(fullPhone, stage)) - empty }
    })
    return [
      {
        what: 'Start of the phone app',
        value: median(starts.map(({ empty }) => empty)),
        unit: 'ms',
        goal: 1500,
      },
      {
        what: 'More with 200 cart lines and 500 wishes',
        value: median(starts.map(({ more }) => more)),
        unit: 'ms',
        goal: 50,
      },
    ]
  })
}
