import { createDemoShop } from '../../demo-shop/createDemoShop'
import { list, record } from '../../src/common/tools/read'
import { Product } from '../../src/entities/Product'
import { storedCart } from '../../src/models/cart/storedCart'
import { median, repeat, type Measure } from './Measure'
import { fetchedAll, newPhone, slowProcessor, withStage, type Phone, type Stage } from './phone'

/**
 * How many frames a shopper misses meanwhile, as the browser itself counts them. It scrolls most lists without the page, which
 * may then be late.
 */
async function countDroppedFrames({ page }: Phone, work: () => Promise<unknown>): Promise<number> {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories: ['-*', 'cc'] })
  await work()
  const trace = JSON.parse((await browser.stopTracing()).toString())
  return list(trace.traceEvents)
    .map((event) => record(record(record(event).args).frame_reporter))
    .filter((frame) => frame.affects_smoothness).length
}

/** A cart of 200 lines as the device keeps it. */
async function fullCart(address: string) {
  const reply = await createDemoShop().fetch(
    new Request(
      'https://shop/wp-json/wc/v3/products?type=simple&per_page=100&consumer_key=ck_demo&consumer_secret=cs_demo',
    ),
  )
  const products = list(JSON.parse((await reply.text()).replaceAll('https://shop/', address)))
  const choices = Array.from({ length: 200 }, (_, index) => ({
    product: Product.fromJson(products[index % products.length]),
    quantity: 1,
    options: { Engraving: `No. ${index + 1}` },
    addons: [],
  }))
  return storedCart.write(choices)
}

async function scrollTab(stage: Stage, tab: string, items?: Record<string, unknown>): Promise<number> {
  const phone = await newPhone(stage, items)
  await phone.page.goto(stage.address)
  await phone.page.getByRole('tab', { name: tab }).tap()
  return scroll(phone)
}

/** Runs in the page: scrolls down until the shop has sent the whole list, then back to the top. */
async function loadWholeList(item: Element): Promise<void> {
  const scroller = item.closest('[data-scroller]')
  const list = item.closest('[data-list]')
  if (!scroller || !list) throw new Error('There is no list')
  const places = list.getElementsByTagName('li')
  for (let waits = 0; waits < 20; waits++) {
    const count = places.length
    scroller.scrollTo({ top: scroller.scrollHeight, behavior: 'instant' })
    await new Promise((resolve) => setTimeout(resolve, 100))
    if (places.length > count) waits = 0
  }
  // Some products stay out of lists.
  if (places.length < 480) throw new Error(`The list ends after ${places.length} products`)
  scroller.scrollTo({ top: 0, behavior: 'instant' })
}

async function scrollLongList(stage: Stage): Promise<number> {
  const phone = await newPhone(stage)
  const { page } = phone
  await page.request.post(`${stage.address}demo-shop/changes`, { data: { assortment: 'large' } })
  await page.goto(`${stage.address}products?order=popularity`)
  await page.getByRole('button', { name: 'Filter' }).waitFor()
  await page.getByRole('article').first().evaluate(loadWholeList)
  return scroll(phone)
}

/** Swipes down a page like a shopper in a hurry. */
async function scroll(phone: Phone): Promise<number> {
  const { page, devTools, close } = phone
  await page.getByRole('article').first().waitFor()
  await fetchedAll(page)
  await slowProcessor(devTools)
  const count = await countDroppedFrames(phone, () =>
    devTools.send('Input.synthesizeScrollGesture', {
      x: 195,
      y: 600,
      yDistance: -4000,
      speed: 2000,
      // Headless browsers scroll by the wheel alone when they are asked for a gesture.
      gestureSourceType: 'mouse',
    }),
  )
  await close()
  return count
}

export function measure(): Promise<Measure[]> {
  return withStage(async (stage) => {
    const cart = { 'vendelo/cart': await fullCart(stage.address) }
    const measured = async (what: string, run: () => Promise<number>): Promise<Measure> => ({
      what: `Dropped while ${what} scrolls`,
      value: median(await repeat(5, run)),
      unit: 'frames',
      goal: 0,
    })
    return [
      await measured('the home page', () => scrollTab(stage, 'Home')),
      await measured('a cart of 200 lines', () => scrollTab(stage, 'Cart', cart)),
      await measured('a list of 500 products', () => scrollLongList(stage)),
    ]
  })
}
