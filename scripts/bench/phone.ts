import { chromium, type Browser, type CDPSession, type Locator, type Page } from '@playwright/test'
import { spawn } from 'node:child_process'
import { findChromium } from '../test/findChromium'

/** The built app with its demo shop, and a browser to open it in. */
export interface Stage {
  browser: Browser
  address: string
}

export async function withStage<T>(work: (stage: Stage) => Promise<T>): Promise<T> {
  const server = spawn('node', ['dist-server/serve.js', 'dist-test'], { env: { ...process.env, PORT: '0' } })
  const browser = await chromium.launch({
    executablePath: findChromium(),
    // With the developer tools attached, V8 would parse whole files again for the stack of each request.
    args: ['--js-flags=--no-enable-lazy-source-positions'],
  })
  try {
    const line = await new Promise<string>((resolve) =>
      server.stdout.once('data', (data) => resolve(String(data))),
    )
    const address = /http:\S+/.exec(line)?.[0]
    if (!address) throw new Error(`The server says "${line}"`)
    const stage = { browser, address: `${address}/` }
    await takePhotos(stage)
    return await work(stage)
  } finally {
    await browser.close()
    server.kill()
  }
}

/** A shop has photos. The demo shop draws its pictures, and a browser takes far longer for these. */
async function takePhotos({ browser, address }: Stage) {
  const page = await browser.newPage()
  await page.goto(`${address}assets/images/icon.svg`)
  const drawings = ['products/radio_tan_sand_stand', 'icons/shoes', 'banners/sneakers', 'categories/shoes']
  for (const drawing of drawings) {
    await page.evaluate(takePhoto, { drawing, width: 1600 })
    await page.evaluate(takePhoto, { drawing, width: 450, size: '-small' })
  }
  await page.close()
}

/** Runs in the page. */
async function takePhoto({ drawing, width, size = '' }: { drawing: string; width: number; size?: string }) {
  const image = new Image()
  image.src = `/wp-content/uploads/${drawing}.svg`
  await image.decode()
  const height = (width * image.naturalHeight) / image.naturalWidth
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')?.drawImage(image, 0, 0, width, height)
  const photo = await canvas.convertToBlob({ type: 'image/webp', quality: 0.85 })
  await fetch(`/demo-shop/photos/${drawing.split('/')[0]}${size}`, { method: 'POST', body: photo })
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

export type Phone = Awaited<ReturnType<typeof newPhone>>

/** A phone whose shopper has seen the first-run pages. It has none of the app's files yet. */
export async function newPhone({ browser, address }: Stage, items: Record<string, unknown> = {}) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  })
  const page = await context.newPage()
  await page.goto(`${address}assets/images/icon.svg`)
  await page.evaluate(keep, { 'preferences/seen': true, ...items })
  return { page, devTools: await context.newCDPSession(page), close: () => context.close() }
}

/** A processor four times slower than this one. */
export async function slowProcessor(devTools: CDPSession) {
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
}

/** What the browser's developer tools call "Fast 4G". */
export async function slowLine(devTools: CDPSession) {
  await devTools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 165,
    downloadThroughput: 1_012_500,
    uploadThroughput: 168_750,
  })
}

/** What is to be seen: all of it, within one element. */
interface Sight {
  selector: string
  texts?: string[]
}

/** Milliseconds from the call of the address until all of this has been drawn. */
export function opened(page: Page, sights: Sight[]): Promise<number> {
  return page.evaluate(drawn, { sights, since: 'opening' as const })
}

/** A busy page would get the finger or the key before it watches for them. It answers one question after the other. */
function isFollowing(page: Page): Promise<void> {
  return page.evaluate(() => {})
}

/** Milliseconds from the lifted finger until the answer has been drawn. */
export async function tapped({ page, devTools }: Phone, target: Locator, answer: Sight[]): Promise<number> {
  // Scrolls to the target and checks it, so that this doesn't count.
  await target.tap({ trial: true })
  const box = await target.boundingBox()
  if (!box) throw new Error(`Not there: ${String(target)}`)
  const time = page.evaluate(drawn, { sights: answer, since: 'pointerup' as const })
  await isFollowing(page)
  const finger = { x: box.x + box.width / 2, y: box.y + box.height / 2 }
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger] })
  await page.waitForTimeout(80)
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  return time
}

/** Milliseconds from the pressed key until the answer has been drawn. */
export async function pressed({ page }: Phone, key: string, answer: Sight[]): Promise<number> {
  const time = page.evaluate(drawn, { sights: answer, since: 'keydown' as const })
  await isFollowing(page)
  await page.keyboard.press(key)
  return time
}

/** Waits until the app asks for nothing more. The stream of the shop's messages stays open all the time. */
export async function fetchedAll(page: Page): Promise<void> {
  let last = Date.now()
  const follow = () => (last = Date.now())
  page.on('request', follow)
  page.on('requestfinished', follow)
  while (Date.now() - last < 1000) await page.waitForTimeout(100)
  page.off('request', follow)
  page.off('requestfinished', follow)
}

/** Runs in the page. */
function drawn({
  sights,
  since,
}: {
  sights: Sight[]
  since: 'opening' | 'pointerup' | 'keydown'
}): Promise<number> {
  const textOf = (element: HTMLElement) =>
    element instanceof HTMLInputElement ? element.value : element.innerText
  const isSeen = ({ selector, texts = [] }: Sight) =>
    [...document.querySelectorAll<HTMLElement>(selector)].some(
      (element) =>
        element.checkVisibility() &&
        texts.every((text) => textOf(element).includes(text)) &&
        (!(element instanceof HTMLImageElement) || (element.complete && element.naturalWidth > 0)),
    )
  return new Promise((resolve, reject) => {
    setTimeout(
      () => reject(new Error(`Not seen: ${JSON.stringify(sights.filter((sight) => !isSeen(sight)))}`)),
      20_000,
    )
    let start = since === 'opening' ? 0 : undefined
    const follow = ({ timeStamp }: Event) => (start = timeStamp)
    if (since !== 'opening') addEventListener(since, follow, { capture: true, once: true })
    const look = () => {
      if (start === undefined || !sights.every(isSeen)) return requestAnimationFrame(look)
      const from = start
      // A frame is drawn after its callbacks, and before the next task. That may be the next frame.
      const tell = () => resolve(performance.now() - from)
      requestAnimationFrame(tell)
      const { port1, port2 } = new MessageChannel()
      port1.onmessage = tell
      return port2.postMessage(undefined)
    }
    requestAnimationFrame(look)
  })
}
