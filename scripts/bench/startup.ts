import { spawn } from 'node:child_process'
import { type Browser, chromium, type Page } from '@playwright/test'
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

/** Runs in the page: puts items where the app keeps them. */
function keep(items: Record<string, unknown>): Promise<void> {
  return new Promise((resolve) => {
    const request = indexedDB.open('storefront')
    request.onupgradeneeded = () => request.result.createObjectStore('texts')
    request.onsuccess = () => {
      const transaction = request.result.transaction('texts', 'readwrite')
      for (const [name, value] of Object.entries(items))
        transaction.objectStore('texts').put(JSON.stringify(value), name)
      transaction.oncomplete = () => {
        request.result.close()
        resolve()
      }
    }
  })
}

/** A slow phone that keeps these items and has had the app open before. */
async function openPhone(browser: Browser, items: Record<string, unknown>): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
  await page.goto(`${address}assets/images/logo.png`)
  await page.evaluate(keep, { 'preferences/seen': true, ...items })
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await start(page)
  return page
}

/** From the call of the address until the tabs can be tapped. */
async function start(page: Page): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' })
  const shown = await page.waitForFunction(() => document.querySelector('[role=tab]') && performance.now())
  return Number(await shown.jsonValue())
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
    const newPhone = await openPhone(browser, {})
    const fullPhone = await openPhone(browser, await fullDevice())
    await fullPhone.getByText('99+').waitFor()
    const times: number[] = []
    const differences: number[] = []
    for (let round = 0; round < 41; round++) {
      const empty = await start(newPhone)
      times.push(empty)
      differences.push((await start(fullPhone)) - empty)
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
