import type { Hono } from 'hono'
import { readBody } from '../../../server/http/body.ts'
import { number, record, text, type Json } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import { readChanges, writeLayout } from '../Changes.ts'
import { changeMeanwhile, type Meanwhile } from '../meanwhile.ts'
import { changesPage, readForm, type Settings } from '../pages/changesPage.ts'
import { sentPage } from '../pages/sentPage.ts'
import { orderReply } from '../replies/order.ts'
import type { Shop } from '../Shop.ts'
import type { Failure, Trouble } from '../Trouble.ts'
import { originOf } from './asker.ts'

/** The app's own settings, which the demo shop doesn't have by itself. */
export type LoadSettings = () => Promise<Settings>

/** How a browser test steers the shop of its own. */
export function controlRoutes(app: Hono, shop: Shop, trouble: Trouble, loadSettings: LoadSettings): void {
  app.post('/demo-shop/fail', async (c) => {
    trouble.fail((await readBody(c)) as unknown as Failure)
    return c.json({})
  })

  app.post('/demo-shop/delay', async (c) => {
    const body = await readBody(c)
    trouble.delay(number(body['ms']) || 0, text(body['path']), body['when'] === 'after' ? 'after' : 'before')
    return c.json({})
  })

  app.post('/demo-shop/meanwhile', async (c) => {
    changeMeanwhile(shop, (await readBody(c)) as Meanwhile)
    return c.json({})
  })

  app.get('/demo-shop', async (c) => c.html(changesPage(shop, await loadSettings())))

  app.post('/demo-shop', async (c) => {
    change(shop, readForm(new URLSearchParams(await c.req.text()), await loadSettings()))
    return c.redirect('/', 303)
  })

  app.post('/demo-shop/changes', async (c) => {
    change(shop, await readBody(c))
    return c.json({})
  })

  /** The app's page loads it first, so that every part of the app finds the settings changed. */
  app.get('/demo-shop/changes.js', (c) => {
    const { settings, env } = shop.changes
    return c.body(`globalThis.demoShopChanges = ${JSON.stringify({ settings, env })}`, 200, {
      'Content-Type': 'text/javascript; charset=utf-8',
      'Cache-Control': 'no-store',
    })
  })

  /** What went to phones and mailboxes: for a person, and for a test. */
  app.get('/demo-shop/sent', (c) => c.html(sentPage(shop)))
  app.get('/demo-shop/sent.json', (c) => c.json(shop.cloud.outbox.sent))

  app.post('/demo-shop/push', async (c) => {
    shop.cloud.messages.send(await readBody(c))
    return c.json({})
  })

  /** A drawing keeps the browser busy for far longer than a photo. Whoever measures the app sends photos first. */
  app.post('/demo-shop/photos/:folder', async (c) => {
    shop.photos.set(c.req.param('folder'), await c.req.arrayBuffer())
    return c.json({})
  })

  /** What shoppers have paid and not got back, by the gateways' numbers. */
  app.get('/demo-shop/money', (c) => c.json(Object.fromEntries(shop.charges)))

  app.get('/demo-shop/orders', (c) =>
    c.json([...shop.orders.values()].toReversed().map((order) => orderReply(shop, order, originOf(c)))),
  )
}

function change(shop: Shop, sent: Json): void {
  const changes = readChanges(sent)
  try {
    writeLayout(changes, 'https://shop.example', 'en')
    shop.sell(changes.assortment)
  } catch (error) {
    throw new Refusal(400, 'invalid_changes', error instanceof Error ? error.message : String(error))
  }
  shop.changes = changes
  const currency = text(changes.env['VITE_CURRENCY'])
  if (currency) shop.catalogue = { ...shop.catalogue, shop: { ...shop.catalogue.shop, currency } }
  const { type = changes.env['VITE_SHOP_TYPE'] } = record(changes.settings['serverSettings'])
  shop.marketplace = type === 'wcfm' ? 'wcfm' : 'dokan'
}
