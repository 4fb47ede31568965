/*
 * Renders a product with its first picture, lowest price and description. A booking gets a form
 * for the day, while any other type links to the checkout with one piece of its first offer, which
 * needn't be the cheapest.
 */
import type { Product } from '../../content/index.ts'
import { escapeHtml } from '../html.ts'
import { moneyText } from '../money.ts'
import { offersOf, priceInCents } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import { sitePage } from './sitePage.ts'

/** What a shared product opens, and where those are sold that the app can't put into its cart. */
export function productPage(shop: Shop, product: Product): string {
  const [picture] = product.pictures
  const offers = offersOf(shop, product)
  const price = moneyText(Math.min(...offers.map(priceInCents)), shop.catalogue.shop.currency)
  return sitePage(
    shop,
    product.name,
    `${picture ? `<img class="photo" src="${escapeHtml(picture)}" alt="">` : ''}
<h1>${escapeHtml(product.name)}</h1>
<p><b>${price}</b></p>
${product.type === 'booking' ? bookingForm : `<a class="button first" href="/checkout-link/?products=${offers[0]?.id}:1">Buy</a>`}
<div class="article">${product.description}</div>`,
  )
}

/**
 * Without an action, the form posts to the address of the page that shows it.
 */
const bookingForm = `<form method="post">
  <input type="date" name="day" aria-label="Day" required>
  <button class="first">Book</button>
</form>`
