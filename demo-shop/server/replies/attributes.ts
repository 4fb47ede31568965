import type { Product, ProductAttribute, Term } from '../../content/index.ts'
import { escapeHtml } from '../html.ts'
import type { Shop } from '../Shop.ts'

export function attributesReply(shop: Shop, product: Product) {
  const shared = product.attributes.map((own) => {
    const { attribute: slug, variation } = own
    const attribute = shop.index.attributes.get(slug)
    return {
      id: attribute?.id ?? 0,
      name: attribute?.name ?? slug,
      slug,
      variation,
      options: termsOf(shop, own).map(({ name }) => escapeHtml(name)),
    }
  })
  const own = Object.entries(product.details).map(([name, value]) => ({
    id: 0,
    name,
    slug: name,
    variation: false,
    options: [value],
  }))
  return [...shared, ...own].map((attribute, position) =>
    Object.assign(attribute, { position, visible: true }),
  )
}

/**
 * The same attributes as the companion plugin tells them, with the slugs and descriptions of the terms. It does so only
 * where an option has a picture: as every shop without it, WooCommerce tells no more than the names.
 */
export function attributesData(shop: Shop, product: Product, origin: string) {
  const known = product.attributes.map((own) => ({ ...own, terms: termsOf(shop, own) }))
  if (!known.some(({ terms }) => terms.some(({ description }) => description))) return undefined
  return known.map(({ attribute: slug, terms, variation }) => {
    const attribute = shop.index.attributes.get(slug)
    return {
      id: attribute?.id ?? 0,
      label: attribute?.name ?? slug,
      name: slug,
      variation,
      visible: true,
      options: terms.map((term) => ({
        term_id: term.id,
        slug: term.slug,
        name: escapeHtml(term.name),
        description: term.description ? new URL(term.description, origin).href : '',
        taxonomy: slug,
      })),
    }
  })
}

/** In the order that the owner gave them. */
function termsOf(shop: Shop, { attribute, terms }: ProductAttribute): Term[] {
  return shop.index.attributes.get(attribute)?.terms.filter(({ slug }) => terms.includes(slug)) ?? []
}
