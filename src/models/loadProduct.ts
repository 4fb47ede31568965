import { Attribute } from '@/entities/Attribute'
import { Product } from '@/entities/Product'
import { ProductAttribute } from '@/entities/ProductAttribute'
import { ProductVariation } from '@/entities/ProductVariation'
import type { OfferRequest } from '@/entities/requests'
import { Services } from '@/services/Services'

interface ProductRequest extends OfferRequest {
  readonly mayVary: boolean
  /** Those that are enough; left out, all. */
  readonly variationIds?: readonly string[] | undefined
}

export interface Sold {
  readonly product: Product
  readonly variations: readonly ProductVariation[]
}

/**
 * A product with its variations, if it has any. The shop has two names for an option: "Weiß", which the shopper reads, and
 * the slug "weis", which orders and presets want. Here every option knows both, and variations are defined by the first.
 */
export async function loadProduct(
  id: string,
  { mayVary, variationIds, ...request }: ProductRequest,
): Promise<Sold> {
  const [product, variations] = await Promise.all([
    Services.getProduct(id, request),
    mayVary ? Services.getProductVariations({ id }, { ...request, ids: variationIds }) : [],
  ])
  const { lang } = request
  const sold = { product: new Product({ ...product, lang }), variations }
  const attributes = await Promise.all(product.attributes.map((attribute) => withSlugs(attribute, sold)))
  return {
    product: new Product({ ...sold.product, attributes }),
    variations: variations.map((variation) =>
      withNames(variation, { attributes, shownTax: product.shownTax }),
    ),
  }
}

/**
 * Variations tell the slugs of their own options. Where they leave an attribute open, or name no option by it, the shop is
 * asked.
 */
async function withSlugs(
  attribute: ProductAttribute,
  { product, variations }: Sold,
): Promise<ProductAttribute> {
  const { id = '0', name, options } = attribute
  if (options.every(({ slug }) => slug)) return attribute
  const used = variations.map((variation) => variation.attributes.find((one) => one.name === name))
  const isClear = used.every((one) => options.some((option) => option.name === one?.option))
  const terms =
    isClear || id === '0'
      ? []
      : await Services.getSubAttributes({ id, productId: product.id, lang: product.lang })
  const slugs = new Map([
    ...used.map((one) => [one?.option, one?.optionSlug] as const),
    ...terms.map((term) => [term.name, term.slug] as const),
  ])
  return new ProductAttribute({
    ...attribute,
    slug: used.find((one) => one?.slug)?.slug ?? attribute.slug,
    options: options.map(({ name, slug = slugs.get(name), description }) => ({ name, slug, description })),
  })
}

/** Where an attribute's own name isn't in Latin letters, WooCommerce sends slugs for the options of variations. */
function withNames(
  variation: ProductVariation,
  { attributes, shownTax }: Pick<Product, 'attributes' | 'shownTax'>,
): ProductVariation {
  return new ProductVariation({
    ...variation,
    shownTax,
    attributes: variation.attributes.map((one) => {
      const options = attributes.find(({ name }) => name === one.name)?.options ?? []
      if (options.some(({ name }) => name === one.option)) return one
      const named = options.find(({ slug }) => slug && slug === one.optionSlug)
      return new Attribute({ ...one, option: named?.name ?? one.option })
    }),
  })
}
