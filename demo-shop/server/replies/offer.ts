/*
 * Works out the parts of a product reply that depend on its offers: sale dates, stock and the
 * price as HTML. An offer is whatever offersOf yields, so a variable product or a set brings
 * several, which are summed up into one answer. Prices and sales are read against the clock at the
 * time of the call, so results shouldn't be kept.
 */
import type { Sale, Stock } from '../../content/index.ts'
import { dates } from '../dates.ts'
import { cents, moneyText, priceHtml } from '../money.ts'
import { canBeHad, currentPrice, onSale, type offersOf } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import type { Form } from './product.ts'

export function saleDates(shop: Shop, item: { sale?: Sale } | undefined) {
  const { timeZone } = shop.catalogue.shop
  return {
    ...dates('date_on_sale_from', item?.sale?.from, timeZone),
    ...dates('date_on_sale_to', item?.sale?.to, timeZone),
  }
}

type Offer = ReturnType<typeof offersOf>[number]

/** Version 2 says `in_stock`, version 3 `stock_status`. Several offers are in stock when one of them is. */
export function stockReply(shop: Shop, offers: Offer | Offer[], { version }: Pick<Form, 'version'>) {
  // Wrapping and flattening lets one offer and a list go the same way.
  const stocks = [offers].flat().map((offer) => shop.stockOf(offer))
  const available = stocks.some(canBeHad)
  // True when something can be had, but solely by ordering ahead. "sold out" with "backorder"
  // gives onbackorder; 3 with "backorder" gives instock.
  const later = available && stocks.every((stock) => stock === 'backorder' || !canBeHad(stock))
  const backorders = stocks.includes('backorder')
  // A list has no count of its own, even with one offer in it, so manage_stock is then false.
  const counted = Array.isArray(offers) ? null : countOf(stocks[0])
  return {
    manage_stock: counted !== null,
    stock_quantity: counted,
    backorders: backorders ? 'notify' : 'no',
    backorders_allowed: backorders,
    backordered: later,
    ...(version === 2
      ? { in_stock: available }
      : {
          stock_status: later ? 'onbackorder' : available ? 'instock' : 'outofstock',
          low_stock_amount: null,
        }),
  }
}

/** What can be ordered ahead is counted too, and there is none. */
function countOf(stock: Stock): number | null {
  if (stock === 'backorder') return 0
  return typeof stock === 'number' ? stock : null
}

/** As the website shows the price, with what screen readers say. */
export function priceRange(shop: Shop, offers: readonly Offer[]): string {
  const { currency } = shop.catalogue.shop
  const html = (amount: number) => priceHtml(cents(amount), currency)
  const text = (amount: number) => moneyText(cents(amount), currency)
  const spoken = (words: string) => `<span class="screen-reader-text">${words}</span>`
  // Without offers, Math.min would return Infinity.
  if (offers.length === 0) return ''
  const prices = offers.map(currentPrice)
  const [least, most] = [Math.min(...prices), Math.max(...prices)]
  if (least !== most) {
    // Replaces the first ">" alone, so the attribute lands in the outermost opening tag.
    const ends = [least, most].map((price) => html(price).replace('>', ' aria-hidden="true">'))
    const range = spoken(`Price range: ${text(least)} through ${text(most)}`)
    return `${ends.join(' <span aria-hidden="true">&ndash;</span> ')}${range}`
  }
  const before = Math.min(...offers.map(({ price }) => price))
  // A sale may leave the lowest price as it was: with one offer at 10 and another cut from 12 to
  // 10, both figures are 10 and nothing is struck out.
  if (!offers.some(onSale) || before === least) return html(least)
  const was = `<del aria-hidden="true">${html(before)}</del> ${spoken(`Original price was: ${text(before)}.`)}`
  return `${was}<ins aria-hidden="true">${html(least)}</ins>${spoken(`Current price is: ${text(least)}.`)}`
}
