import { isRefusal } from '@/common/http/ShopError'
import type { CartLine } from '@/models/entities/CartLine'
import { Product } from '@/models/entities/Product'
import { ProductVariation } from '@/models/entities/ProductVariation'
import { Services } from '@/services/Services'

/** A line with the price and the stock that the shop has by now; the same line when the shop can't be asked. */
export async function lineNow(line: CartLine, lang: string | undefined): Promise<CartLine> {
  const { product, variation } = line
  try {
    const [productNow, variations] = await Promise.all([
      Services.getProduct(product.id, { lang }),
      variation ? Services.getProductVariations(product, { lang }) : [],
    ])
    const variationNow = variations.find(({ id }) => id === variation?.id)
    if (variation && !variationNow) return soldOut(line)
    return { ...line, product: productNow, ...(variationNow && { variation: variationNow }) }
  } catch (error) {
    return isRefusal(error) ? soldOut(line) : line
  }
}

/** What the shop no longer knows. */
function soldOut(line: CartLine): CartLine {
  const { product, variation } = line
  return {
    ...line,
    product: new Product({ ...product, inStock: false }),
    ...(variation && { variation: new ProductVariation({ ...variation, inStock: false }) }),
  }
}
