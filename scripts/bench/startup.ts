import { spawn } from 'node:child_process'
import { chromium, type Browser } from '@playwright/test'
import { storedCart } from '../../src/models/cart/storedCart'
import { Product } from '../../src/models/entities/Product'
import fixtures from '../../src/models/entities/fixtures/products.json'
import { store } from '../../src/common/storage'

const port = 4190
const address = `http://localhost:${port}/`

function products(count: number): Product[] {
  const description = `<p>${'Soft cotton, made to last. '.repeat(25)}</p>`
  return Array.from({ length: count }, (_, id) =>
    Product.fromJson({ ...fixtures.v3.simple, id, description }),
  )
}

/** What the device keeps of a shopper who collects. */
async function fullDevice(): Promise<Record<string, unknown>> {
  storedCart.set(products(200).map((product) => ({ product, quantity: 1, options: {}, addons: [] })))
  return {
    'vendelo/cart': await store('vendelo').get('cart'),
    'vendelo/wishlist': products(500).map((product) => product.toJson()),
  }
}

/** From the call of the address until the tabs can be tapped, on a slow phone. */
async function start(browser: Browser, device: Record<string, unknown>): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  const page = await context.newPage()
  await page.goto(`${address}assets/images/logo.png`)
  await page.evaluate(
    (items) => {
      for (const [name, value] of Object.entries(items)) localStorage.setItem(name, JSON.stringify(value))
    },
    { 'preferences/seen': true, ...device },
  )
  const devTools = await context.newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(address, { waitUntil: 'commit' })
  const shown = await page.waitForFunction(() => document.querySelector('[role=tab]') && performance.now())
  const time = Number(await shown.jsonValue())
  await context.close()
  return time
}

function median(times: number[]): number {
  return times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? 0
}

/** Measures the built app. */
export async function measure(): Promise<Array<{ what: string; value: string; goal?: string }>> {
  const server = spawn('node', ['dist-server/serve.js'], { env: { ...process.env, PORT: String(port) } })
  const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] })
  try {
    await new Promise((resolve) => server.stdout.once('data', resolve))
    const full = await fullDevice()
    const times: number[] = []
    const differences: number[] = []
    await start(browser, {})
    for (let round = 0; round < 15; round++) {
      const empty = await start(browser, {})
      times.push(empty)
      differences.push((await start(browser, full)) - empty)
    }
    return [
      { what: 'Start until the tabs show', value: `${median(times).toFixed(0)} ms`, goal: '1500 ms' },
      {
        what: 'More with 200 cart lines and 500 wishes',
        value: `${median(differences).toFixed(0)} ms`,
        goal: '50 ms',
      },
    ]
  } finally {
    await browser.close()
    server.kill()
  }
}
