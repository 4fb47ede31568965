import { Config } from '@/common/config'
import { getCurrencyFormatted, getPriceProduct, type CurrencyRates, type Priced } from '@/common/tools/money'
import { apart } from '@/messages/locale'
import { S } from '@/messages/S'

/** The currency of the shopper. `AppModel` has these fields. */
interface ShopperCurrency {
  readonly currencyCode: string
  readonly currencyRate: CurrencyRates
}

interface ShownPrice {
  /** What the shopper pays. Empty for a product without a price. */
  readonly price: string
  /** The price before the sale. */
  readonly regular?: string
  /** The discount in per cent, without decimals. */
  readonly percent?: number
  /** The text of the sale badge on a card. */
  readonly badge?: string
}

/** A product or a variation. */
type Offer = Priced & { type?: string; isVariable?: boolean; hasPriceRange?: boolean }

/** The prices of a product as texts, for all views that show them. */
export function shownPrice(product: Offer, { currencyCode, currencyRate }: ShopperCurrency): ShownPrice {
  // A directory (`serverSettings.type` "listeo", "listpro" or "mylisting") has no sales.
  if (Config.isListingType) {
    const price = product.price ?? product.regularPrice ?? 0
    return { price: getCurrencyFormatted(price, undefined, { currency: currencyCode }) }
  }
  const text = (onSale: boolean) => getPriceProduct(product, currencyRate, currencyCode, { onSale })
  const price = text(true)
  const percent = percentOff(product)
  const isGroup = product.type === 'grouped'
  return {
    price: (isGroup || product.hasPriceRange) && price ? `${S.from} ${apart(price)}` : price,
    regular: percent === undefined || isGroup ? undefined : text(false),
    percent,
    badge: badgeOf(product, percent),
  }
}

function badgeOf({ isVariable, onSale }: Offer, percent: number | undefined): string | undefined {
  if (percent !== undefined) return `${-percent}%`
  // Its variations have different discounts, or none.
  return isVariable && onSale ? S.onSale : undefined
}

/** Less than one per cent counts only where the whole amount is another one. */
function percentOff({ onSale, salePrice, price, regularPrice }: Priced): number | undefined {
  // A product with variations has no sale price of its own.
  const now = salePrice ?? price
  if (!onSale || now === undefined || !regularPrice) return undefined
  const percent = Math.trunc(((regularPrice - now) * 100) / regularPrice)
  return percent > 0 || Math.trunc(now) < Math.trunc(regularPrice) ? percent : undefined
}
