import { advancedSettings } from '@/common/config'
import { money, text, type JsonRecord } from '@/common/tools/read'

/**
 * What shoppers read above `price`, as a part of it: 0.08 where prices are kept without taxes and the shop's website shows
 * them with 8 %. Only the website's own text of the price tells it.
 */
export function readShownTax({ price_html: html, price: json }: JsonRecord): number {
  const price = money(json)
  const written = text(html)
  if (!price || !written) return 0
  // A sale also names the price before it.
  const now = /<ins\b.*<\/ins>/s.exec(written)?.[0] ?? written
  const words = now.replace(/<[^>]*>/g, '|').replace(/&[^;]*;/g, ' ')
  // "1.200 ₫" is 1200: what is far from the price was read in the wrong way.
  const shown = [money(words), money(words.replace(/[.,](?=\d{3})/g, ''))].find(
    (amount = 0) => amount > price && amount < price * 1.5,
  )
  return shown ? simplestPart(price, shown) : 0
}

/** Both are rounded, and other prices will be counted up by the same part: so it is the roundest that fits. */
function simplestPart(price: number, shown: number): number {
  const halfUnit = 0.5 / advancedSettings.DefaultCurrency.smallestUnitRate + 1e-9
  const exact = shown / price - 1
  const parts = [2, 3, 4, 5].map((digits) => Number(exact.toFixed(digits)))
  return parts.find((part) => Math.abs(price * (1 + part) - shown) <= halfUnit) ?? exact
}
