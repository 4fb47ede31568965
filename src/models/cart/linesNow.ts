import { isProductGone, isRefusal, ShopError } from '@/common/http/ShopError'
import type { CartLine } from '@/entities/CartLine'
import { Product } from '@/entities/Product'
import { ProductAttribute } from '@/entities/ProductAttribute'
import { ProductVariation } from '@/entities/ProductVariation'
import type { OfferRequest } from '@/entities/requests'
import { loadProduct, type Sold } from '@/models/loadProduct'
import { priceOf } from './totals'
import { translateLine } from './translateLine'

/** What the shop has by now of a product and its variations; nothing of one that it no longer sells. */
type Offer = Partial<Sold>

/** Each line with the price, the extras and the stock that the shop has by now, or why the shop didn't answer. */
export function linesNow(
  lines: readonly CartLine[],
  request: OfferRequest,
): Promise<PromiseSettledResult<CartLine>[]> {
  const offers = new Map<string, Promise<Offer>>()
  return Promise.allSettled(
    lines.map(async (line) => {
      const { id } = line.product
      const variationIds = lines.flatMap(({ product, variation }) =>
        product.id === id && variation ? variation.id : [],
      )
      const offer = offers.get(id) ?? askOffer(id, variationIds, request)
      offers.set(id, offer)
      return lineNow(line, await offer)
    }),
  )
}

async function askOffer(
  productId: string,
  variationIds: readonly string[],
  request: OfferRequest,
): Promise<Offer> {
  try {
    return await loadProduct(productId, { ...request, mayVary: variationIds.length > 0, variationIds })
  } catch (error) {
    if (isProductGone(error)) return {}
    // Any other refusal is that of the app's key, whose words are for developers. The price stays unknown.
    throw isRefusal(error) ? new ShopError('broken', undefined, { cause: error }) : error
  }
}

function lineNow(line: CartLine, { product: now, variations = [] }: Offer): CartLine {
  const product = now && withKnownSlugs(now, line.product)
  const variation = variations.find(({ id }) => id === line.variation?.id)
  if (!product || (line.variation && !variation)) return soldOut(line)
  if (priceOf({ product, variation }) === undefined) return soldOut(line)
  return { ...line, ...translateLine(line, product), product, ...(variation && { variation }) }
}

/** Of the slugs of options, the shop tells only those of the variations that it was asked for. */
function withKnownSlugs(now: Product, before: Product): Product {
  const slugOf = ({ name: attribute }: ProductAttribute, option: string) =>
    before.attributes.find(({ name }) => name === attribute)?.options.find(({ name }) => name === option)
      ?.slug
  const attributes = now.attributes.map(
    (attribute) =>
      new ProductAttribute({
        ...attribute,
        options: attribute.options.map(({ slug, ...option }) => ({
          ...option,
          slug: slug ?? slugOf(attribute, option.name),
        })),
      }),
  )
  return new Product({ ...now, attributes })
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
