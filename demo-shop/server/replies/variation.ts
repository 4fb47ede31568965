/*
 * One variation of a variable product is turned into the reply of either API version. What the
 * variation lacks comes from its product: the dates, the weight, the name and, if need be, the
 * picture. Chosen options are stored as slugs of attribute and term, and the shop's index turns
 * them into readable names.
 */
import type { VariableProduct, Variation } from '../../content/index.ts'
import { dates } from '../dates.ts'
import { escapeHtml } from '../html.ts'
import { currentPrice, onSale } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import { saleDates, stockReply } from './offer.ts'
import { picture, placeholder } from './picture.ts'
import type { Form } from './product.ts'

/**
 * The variation must be the very object held in the product's list, because its place in the menu
 * is found by identity and a copy would get -1. The picture is the variation's own, else the
 * product's first, else the placeholder. Its id is the variation's times 100, so variation 42 has
 * picture 4200.
 */
export function variationReply(shop: Shop, product: VariableProduct, variation: Variation, form: Form) {
  const { origin, version } = form
  const { timeZone } = shop.catalogue.shop
  // The product page's address carries the chosen options, encoded: a colour of "dark blue"
  // becomes attribute_colour=dark+blue.
  const query = new URLSearchParams(
    Object.entries(variation.options).map(([slug, term]) => [`attribute_${slug}`, term]),
  )
  // Links to the variation, its siblings and the product all start with this, so they stay within
  // the API version that was asked.
  const here = `${origin}/wp-json/wc/v${version}/products/${product.id}`
  return {
    id: variation.id,
    ...dates('date_created', product.created, timeZone),
    ...dates('date_modified', product.created, timeZone),
    description: '',
    permalink: `${origin}/product/${product.slug}/?${query}`,
    sku: variation.sku,
    price: String(currentPrice(variation)),
    regular_price: String(variation.price),
    sale_price: variation.sale ? String(variation.sale.price) : '',
    ...saleDates(shop, variation),
    on_sale: onSale(variation),
    ...(version === 2 ? { visible: true } : { status: 'publish' }),
    purchasable: true,
    virtual: false,
    downloadable: false,
    downloads: [],
    download_limit: -1,
    download_expiry: -1,
    tax_status: 'taxable',
    tax_class: '',
    ...stockReply(shop, variation, form),
    weight: product.weight === undefined ? '' : String(product.weight),
    dimensions: { length: '', width: '', height: '' },
    shipping_class: '',
    shipping_class_id: 0,
    image: picture(variation.picture ?? product.pictures[0] ?? placeholder, {
      id: variation.id * 100,
      name: escapeHtml(product.name),
      origin,
      date: product.created,
      timeZone,
      position: version === 2 ? 0 : undefined,
    }),
    // An attribute that fits any term is left out.
    attributes: Object.entries(variation.options).map(([slug, option]) => {
      // An attribute missing from the index still gets a reply, with id 0 and its slug as the
      // name. Likewise a term that isn't found is shown by its slug.
      const attribute = shop.index.attributes.get(slug)
      return {
        id: attribute?.id ?? 0,
        name: attribute?.name ?? slug,
        slug,
        option: escapeHtml(attribute?.terms.find((term) => term.slug === option)?.name ?? option),
      }
    }),
    menu_order: product.variations.indexOf(variation),
    meta_data: [],
    _links: {
      self: [{ href: `${here}/variations/${variation.id}` }],
      collection: [{ href: `${here}/variations` }],
      up: [{ href: here }],
    },
  }
}
