/*
 * Renders a vendor's overview of sales, orders and products. Orders pass through partOf first, so
 * the amounts cover only this store's lines, even where an order mixes several vendors.
 */
import type { Store } from '../../content/index.ts'
import { escapeHtml } from '../html.ts'
import { moneyText, type Cents } from '../money.ts'
import { partOf, statusNames } from '../orders.ts'
import { offersOf, priceInCents } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import { sitePage } from './sitePage.ts'

/** Where a vendor looks after the store. */
export function dashboardPage(shop: Shop, store: Store): string {
  const money = (amount: Cents) => moneyText(amount, shop.catalogue.shop.currency)
  // partOf gives undefined for an order without goods of this store, and the empty array makes
  // flatMap drop it. Higher ids come first.
  const orders = [...shop.orders.values()]
    .flatMap((order) => partOf(shop, order, store.id) ?? [])
    .toSorted((one, other) => other.id - one.id)
  const products = [...shop.products.values()].filter(({ vendor }) => vendor === store.id).toReversed()
  // Pending, on-hold, cancelled, refunded and failed orders add nothing to sales, though the
  // orders tile counts them.
  const sales = orders
    .filter(({ status }) => status === 'processing' || status === 'completed')
    .reduce((sum, { totals }) => sum + totals.total, 0)
  const latest = orders
    .slice(0, 8)
    .map((order) => [`#${order.id}`, statusNames[order.status], money(order.totals.total)])
  // A draft offers a button to publish it where other products show the lowest price among their
  // offers.
  const list = products.map((product) => [
    escapeHtml(product.name),
    shop.drafts.has(product.id)
      ? `<form method="post"><button name="publish" value="${product.id}">Publish</button></form>`
      : money(Math.min(...offersOf(shop, product).map(priceInCents))),
  ])
  return sitePage(
    shop,
    'Dashboard',
    `<h1>${escapeHtml(store.name)}</h1>
<div class="tiles">
  <div><b>${money(sales)}</b>Sales</div>
  <div><b>${orders.length}</b>Orders</div>
  <div><b>${products.length}</b>Products</div>
</div>
<section class="card"><h2>Latest orders</h2>${table(latest)}</section>
<section class="card"><h2>Products</h2>${table(list)}</section>`,
    true,
  )
}

/** Its cells are HTML. */
function table(rows: readonly string[][]): string {
  const cells = rows.map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`)
  return `<table>${cells.join('')}</table>`
}
