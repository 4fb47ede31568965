import { payable } from '@/common/tools/money'
import { filledText, money, text, type JsonRecord } from '@/common/tools/read'

/**
 * What shoppers read above `price`, as a part of it: 0.08 where prices are kept without taxes and the shop's website shows
 * them with 8 %. Below 0 where it is the other way round, as for companies. Only the website's own text of the price tells
 * it.
 */
export function readShownTax({ price_html: html, price: json }: JsonRecord): number {
  const price = money(json)
  const written = text(html)
  if (!price || !written) return 0
  // A sale also names the price before it.
  const words = wordsIn(/<ins\b.*<\/ins>/s.exec(written)?.[0] ?? written)
  const shown = amountBetween(price / 1.5, price * 1.5, words)
  if (!shown || shown === price) return 0
  // The website may round to whole forints: half of its last digit.
  const [digits = ''] = /\d[\d.,]*/.exec(words.replace(/[\s'’]/g, '')) ?? []
  return shownPart(price, shown, shown / Number(digits.replace(/\D/g, '')) / 2 + 1e-9)
}

/** Both are rounded, and other prices will be counted up by the same rate: so it is the roundest that fits. */
function shownPart(price: number, shown: number, halfUnit: number): number {
  // "$0.04" for 0.0375 is no tax.
  if (Math.abs(price - shown) <= halfUnit) return 0
  const isAbove = shown > price
  const rate = isAbove ? shown / price - 1 : price / shown - 1
  const parts = [2, 3, 4, 5]
    .map((digits) => Number(rate.toFixed(digits)))
    .map((rate) => (isAbove ? rate : 1 / (1 + rate) - 1))
  return parts.find((part) => Math.abs(price * (1 + part) - shown) <= halfUnit) ?? shown / price - 1
}

/** Of a product with variations that all cost the same, and less than before: the API has no other word of that. */
export function readPriceBefore({ price_html: html, price: json }: JsonRecord): number | undefined {
  const price = money(json)
  const [, before = '', now = ''] = /<del\b(.*)<\/del>.*<ins\b(.*)<\/ins>/s.exec(text(html) ?? '') ?? []
  const is = price && amountBetween(price / 1.5, price * 1.5, wordsIn(`<ins${now}`))
  const was = is && amountBetween(is, is * 100, wordsIn(`<del${before}`))
  if (!price || !was) return undefined
  // The website may show taxes that the API leaves out.
  return payable((price * was) / is)
}

/** HTML: what the shop says behind each price. An amount in it would be that of one variation alone. */
export function readPriceNote({ price_html: html }: JsonRecord): string | undefined {
  const [, note] = /woocommerce-price-suffix">(.*?)<\/small>/s.exec(text(html) ?? '') ?? []
  return note?.includes('woocommerce-Price-amount') ? undefined : filledText(note)
}

/** Whether the website names more than one price: what the product costs depends on what is chosen. */
export function readHasRange({ price_html: html }: JsonRecord): boolean {
  // Shops may repeat each price without its taxes behind it.
  const [prices = ''] = (text(html) ?? '').split('woocommerce-price-suffix')
  return !prices.includes('<ins') && prices.split('woocommerce-Price-amount').length > 2
}

/** "1.200 ₫" is 1200, and "1,200 د.ك" little more than 1: what is far from the price was read in the wrong way. */
function amountBetween(low: number, high: number, words: string): number | undefined {
  const readings = [words, words.replace(/[.,](?=\d{3})/g, ''), words.replace(',', '.')]
  return readings.map(money).find((amount = 0) => amount > low && amount < high)
}

function wordsIn(html: string): string {
  return html.replace(/<[^<>]*>/g, '|').replace(/&[^&;]*;/g, ' ')
}
