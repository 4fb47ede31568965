import { Config } from '@/common/config'
import { getCurrencyFormatted, getPriceProduct, type CurrencyRates, type Priced } from '@/common/tools/money'
import { number } from '@/common/tools/read'
import { S } from '@/messages/S'

/** The currency that the shopper reads prices in; the settings model holds it. */
interface Reader {
  readonly currencyCode: string
  readonly currencyRate: CurrencyRates
}

interface ShownPrice {
  /** What is paid; empty for a product without a price. */
  price: string
  /** What it cost before the sale. */
  regular?: string
  /** Whole per cents that the sale takes off. */
  percent?: number
  /** What a card's picture says about the sale. */
  badge?: string
}

/** A product, or its chosen variation. */
type Offer = Priced & { type?: string }

/** The prices of an offer as every card, tile and page shows them. */
export function shownPrice(product: Offer, { currencyCode, currencyRate }: Reader): ShownPrice {
  if (Config.isListingType) {
    const price = product.price ?? product.regularPrice ?? '0'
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

function badgeOf({ type, onSale }: Offer, percent: number | undefined): string | undefined {
  // Some of its variations are on sale, each by as much as it likes.
  if (type === 'variable' && onSale) return S.onSale
  return percent === undefined ? undefined : `${-percent}%`
}

/** A sale of less than one whole unit of money is none. */
function percentOff({ onSale, salePrice, regularPrice }: Priced): number | undefined {
  const sale = number(salePrice)
  const regular = number(regularPrice)
  if (!onSale || sale === undefined || !regular || Math.trunc(sale) >= Math.trunc(regular)) return undefined
  return Math.trunc(((regular - sale) * 100) / regular)
}
