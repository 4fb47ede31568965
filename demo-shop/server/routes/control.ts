import type { Hono } from 'hono'
import { readChanges } from '../Changes.ts'
import { readBody } from '../http/body.ts'
import { number, record, text } from '../http/read.ts'
import { orderReply } from '../replies/order.ts'
import type { Shop } from '../Shop.ts'
import type { Failure, Trouble } from '../Trouble.ts'
import { originOf } from './asker.ts'

/** How a browser test steers the shop of its own. */
export function controlRoutes(app: Hono, shop: Shop, trouble: Trouble): void {
  app.post('/demo-shop/fail', async (c) => {
    trouble.fail((await readBody(c)) as unknown as Failure)
    return c.json({})
  })

  app.post('/demo-shop/delay', async (c) => {
    const body = await readBody(c)
    trouble.delay(number(body['ms']) || 0, text(body['path']), body['when'] === 'after' ? 'after' : 'before')
    return c.json({})
  })

  app.post('/demo-shop/changes', async (c) => {
    const changes = readChanges(await readBody(c))
    shop.changes = changes
    const { type } = record(changes.settings['serverSettings'])
    if (type === 'wcfm' || type === 'dokan') shop.marketplace = type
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

  app.get('/demo-shop/orders', (c) =>
    c.json([...shop.orders.values()].toReversed().map((order) => orderReply(shop, order, originOf(c)))),
  )
}
