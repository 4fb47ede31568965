/*
 * Renders the page where a bill is paid and the one that confirms the order. Both list goods and
 * amounts through lines and sums, which take them from a basket or an order alike and turn cents
 * into text only while writing the HTML. The pages change nothing themselves: the checkout form
 * posts 'pay' or 'fail' to an address that ends in the given name.
 */
import { downloadAddress, filesOf } from '../boughtFiles.ts'
import type { CartLine } from '../cart/lines.ts'
import type { Totals } from '../cart/totals.ts'
import type { Bill } from '../checkout.ts'
import { escapeHtml } from '../html.ts'
import { moneyText, type Cents } from '../money.ts'
import type { PlacedOrder } from '../orders.ts'
import type { Shop } from '../Shop.ts'
import { sitePage } from './sitePage.ts'

export function checkoutPage(shop: Shop, name: string, bill: Bill, declined: boolean): string {
  const { basket, billing, payment } = bill
  // Without a delivery address the goods go to the billing address, the same rule that placeOrder
  // follows.
  const to = basket.shipping ?? billing
  const country = shop.catalogue.countries.find(({ code }) => code === to.country)
  // These stay plain text until they are joined, so that the line breaks between them remain
  // markup. A country missing from the catalogue shows its code.
  const address = [
    `${to.firstName} ${to.lastName}`,
    to.street,
    `${to.city} ${to.postcode}`,
    country?.name ?? to.country,
  ]
  return sitePage(
    shop,
    'Checkout',
    `<h1>Checkout</h1>
${declined ? '<p class="bad" role="alert">Your payment was declined. Nothing was charged; please try again.</p>' : ''}
<section class="card">${lines(shop, basket.lines)}${sums(shop, basket.totals)}</section>
<section class="card">
  <div><h2>Deliver to</h2><p>${address.map(escapeHtml).join('<br>')}</p></div>
  <div><h2>Payment</h2><p>${escapeHtml(payment.title)}</p></div>
</section>
<form method="post" action="/checkout/pay/${name}">
  <button class="first" name="do" value="pay">Pay</button>
  <div class="two">
    <button name="do" value="fail">Fail</button>
    <a class="button" href="/checkout/leave">Leave</a>
  </div>
</form>`,
  )
}

/**
 * Bank details appear only for the 'bacs' method, whose orders start on hold until the transfer
 * arrives. Each bought file gets a button of its own.
 */
export function receivedPage(shop: Shop, order: PlacedOrder): string {
  return sitePage(
    shop,
    'Order received',
    `<div class="tick" aria-hidden="true">✓</div>
<h1>Thank you. Your order has been received.</h1>
<p>Order number ${order.id}, ${escapeHtml(order.payment.title)}</p>
${order.payment.id === 'bacs' ? bankDetails : ''}
${filesOf(order)
  .map((file) => `<a class="button" href="${escapeHtml(downloadAddress(file))}">${escapeHtml(file.name)}</a>`)
  .join('')}
<section class="card">${lines(shop, order.lines)}${sums(shop, order.totals)}</section>`,
  )
}

/** In the form of WooCommerce, from which the app takes it. */
const bankDetails = `<div><p>We ship when your payment has arrived.</p>
<section class="woocommerce-bacs-bank-details"><h2 class="wc-bacs-bank-details-heading">Our bank details</h2>
<h3 class="wc-bacs-bank-details-account-name">Lantern Quay:</h3>
<ul class="wc-bacs-bank-details order_details bacs_details">
<li class="bank_name">Bank: <strong>Harbour Bank</strong></li>
<li class="iban">IBAN: <strong>AE07 0331 2345 6789 0123 456</strong></li>
</ul></section></div>`

function lines(shop: Shop, list: readonly CartLine[]): string {
  const rows = list.map(({ product, variation, quantity, worth, choices }) => {
    // The picture of the chosen variation goes before the product's first. With neither, an empty
    // element fills the first grid column, or the name would slide into its place.
    const picture = variation?.picture ?? product.pictures[0]
    const details = [`Quantity ${quantity}`, ...choices.map(({ label, reading }) => `${label}: ${reading}`)]
    return `<li>${picture ? `<img src="${escapeHtml(picture)}" alt="">` : '<i></i>'}
<span>${escapeHtml(product.name)}<small>${escapeHtml(details.join(', '))}</small></span>
<span>${moneyText(worth, shop.catalogue.shop.currency)}</span></li>`
  })
  return `<ul class="lines">${rows.join('')}</ul>`
}

function sums(shop: Shop, totals: Totals): string {
  // Discount and reward are kept as positive amounts and turned negative for display, so 500 cents
  // off shows as -500 cents.
  const rows: [string, Cents][] = [
    ['Subtotal', totals.subtotal],
    ['Discount', -totals.discount],
    ['Reward points', -totals.reward],
    ['Shipping', totals.shipping],
    ['Tax', totals.tax],
  ]
  const money = (amount: Cents) => moneyText(amount, shop.catalogue.shop.currency)
  // Rows of zero are dropped, and a negated zero counts as zero too. Shipping stays, so that free
  // delivery is still stated, and the total is added outside this filter.
  const shown = rows.filter(([label, amount]) => amount !== 0 || label === 'Shipping')
  return `<dl class="sums">${shown
    .map(([label, amount]) => `<dt>${label}</dt><dd>${money(amount)}</dd>`)
    .join('')}<dt class="total">Total</dt><dd class="total">${money(totals.total)}</dd></dl>`
}
