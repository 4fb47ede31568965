import { Config } from '@/common/config'
import { getCurrencyFormatted, getPriceProduct, type CurrencyRates, type Priced } from '@/common/tools/money'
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
type Offer = Priced & { type?: string; isVariable?: boolean }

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
    price: isGroup && price ? `${S.from} ${price}` : price,
    regular: percent === undefined || isGroup ? undefined : text(false),
    percent,
    badge: badgeOf(product, percent),
  }
}

function badgeOf({ isVariable, onSale }: Offer, percent: number | undefined): string | undefined {
  // Its variations may have different discounts, or none.
  if (isVariable && onSale) return S.onSale
  return percent === undefined ? undefined : `${-percent}%`
}

/** Prices that differ only in their decimals don't count as a discount. */
function percentOff({ onSale, salePrice, regularPrice }: Priced): number | undefined {
  if (!onSale || salePrice === undefined || !regularPrice) return undefined
  if (Math.trunc(salePrice) >= Math.trunc(regularPrice)) return undefined
  return Math.trunc(((regularPrice - salePrice) * 100) / regularPrice)
}
