/*
 * Lists a product's video, quantity limits and add-ons as the id, key and value entries of
 * meta_data, leaving out what the product doesn't have.
 */
import type { Product } from '../../content/index.ts'

/** What other plugins of the shop have written down for a product. */
export function metaData(product: Product) {
  const entries: [string, unknown][] = [
    ['_video_url', product.video],
    ['_minmax_product_min_quantity', product.minQuantity && String(product.minQuantity)],
    ['_minmax_product_max_quantity', product.maxQuantity && String(product.maxQuantity)],
    ['_product_addons', product.addOns.length > 0 ? product.addOns.map(addOnReply) : undefined],
  ]
  // Numbering comes after filtering, so the ids have no gaps: product 12 with a video and add-ons
  // gets 120 and 121. An entry's id therefore depends on which others are present.
  return entries
    .filter(([, value]) => value !== undefined)
    .map(([key, value], index) => ({ id: product.id * 10 + index, key, value }))
}

/**
 * Flags are told as 0 and 1, for options as text, and an option that costs nothing has an empty
 * price instead of "0".
 */
function addOnReply(group: Product['addOns'][number], position: number) {
  return {
    name: group.name,
    title_format: 'label',
    description_enable: group.description === '' ? 0 : 1,
    description: group.description,
    type: group.type,
    position,
    required: group.required ? 1 : 0,
    options: group.options.map((option) => ({
      label: option.label,
      price: option.price === 0 ? '' : String(option.price),
      image: '',
      price_type: group.priceType ?? 'quantity_based',
      default: option.default ? '1' : '0',
    })),
  }
}
