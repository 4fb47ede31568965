/*
 * Lists the files that belong to a customer's orders and hands out a file to whoever presents its
 * full address. The list builds that address from the file, product and order, and the root route
 * takes it apart again and looks up the same three, so both sides have to agree on the query
 * names.
 */
import type { Hono } from 'hono'
import { Refusal } from '../../../server/http/Refusal.ts'
import { uploadedFile } from '../../content/files.ts'
import { downloadAddress, filesOf, type BoughtFile } from '../boughtFiles.ts'
import type { Shop } from '../Shop.ts'
import { originOf } from './asker.ts'

/** The files that a customer has paid for. Each has an address that only they are told. */
export function downloadRoutes(app: Hono, shop: Shop): void {
  app.get('/wp-json/wc/:version/customers/:id/downloads', (c) => {
    const own = [...shop.orders.values()].filter(({ customer }) => customer === Number(c.req.param('id')))
    return c.json(own.flatMap(filesOf).map((file) => downloadReply(file, originOf(c))))
  })

  app.get('/', (c) => {
    // The query names differ from what they hold: `order` carries the order's key, as in
    // `order=wc_order_5101`, and `key` carries the id of the file.
    const { download_file: product, order: key, email, key: id } = c.req.query()
    const order = [...shop.orders.values()].find((one) => one.key === key && one.billing.email === email)
    const wanted =
      order && filesOf(order).find((file) => file.id === id && String(file.product.id) === product)
    const file = wanted && uploadedFile(wanted.file)
    // An unknown order, a wrong email, a file outside the order and a file without content all end
    // here, with the same answer.
    if (!file) throw new Refusal(403, 'invalid_download', 'Invalid download link.')
    return c.body(file.body, 200, {
      'Content-Type': file.type,
      'Content-Disposition': `attachment; filename="${wanted.file.split('/').at(-1)}"`,
      'Cache-Control': 'no-store',
    })
  })
}

function downloadReply({ id, name, file, product, order }: BoughtFile, origin: string) {
  return {
    download_id: id,
    download_url: origin + downloadAddress({ id, product, order }),
    product_id: product.id,
    product_name: product.name,
    download_name: name,
    order_id: order.id,
    order_key: order.key,
    downloads_remaining: 'unlimited',
    access_expires: 'never',
    access_expires_gmt: 'never',
    file: { name, file: new URL(file, origin).href },
  }
}
