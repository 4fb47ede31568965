import { isProductGone } from '@/common/http/ShopError'
import type { CartLine } from '@/entities/CartLine'
import { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import { Services } from '@/services/Services'
import { priceOf } from './totals'

/** What the shop has by now of a product and its variations; nothing of one that it no longer sells. */
interface Offer {
  readonly product?: Product
  readonly variations?: readonly ProductVariation[]
}

/** The lines with the prices and the stock that the shop has by now. A line that it can't be asked about stays. */
export function linesNow(lines: readonly CartLine[], lang: string | undefined): Promise<CartLine[]> {
  const offers = new Map<string, Promise<Offer | undefined>>()
  return Promise.all(
    lines.map(async (line) => {
      const { id } = line.product
      if (!offers.has(id)) offers.set(id, askOffer(line, lang))
      const offer = await offers.get(id)
      return offer ? lineNow(line, offer) : line
    }),
  )
}

async function askOffer(
  { product, variation }: CartLine,
  lang: string | undefined,
): Promise<Offer | undefined> {
  try {
    const [productNow, variations] = await Promise.all([
      Services.getProduct(product.id, { lang }),
      variation ? Services.getProductVariations(product, { lang }) : [],
    ])
    return { product: productNow, variations }
  } catch (error) {
    return isProductGone(error) ? {} : undefined
  }
}

function lineNow(line: CartLine, { product, variations = [] }: Offer): CartLine {
  const variation = variations.find(({ id }) => id === line.variation?.id)
  if (!product || (line.variation && !variation)) return soldOut(line)
  if (priceOf({ product, variation }) === undefined) return soldOut(line)
  return { ...line, product, ...(variation && { variation }) }
}

/** What the shop no longer sells. */
function soldOut(line: CartLine): CartLine {
  const { product, variation } = line
  return {
    ...line,
    product: new Product({ ...product, inStock: false }),
    ...(variation && { variation: new ProductVariation({ ...variation, inStock: false }) }),
  }
}
