import type { Product } from '../../content/index.ts'
import { escapeHtml } from '../html.ts'
import type { Shop } from '../Shop.ts'

export function attributesReply(shop: Shop, product: Product) {
  const shared = product.attributes.map(({ attribute: slug, terms, variation }) => {
    const attribute = shop.index.attributes.get(slug)
    return {
      id: attribute?.id ?? 0,
      name: attribute?.name ?? slug,
      variation,
      options: terms.map((term) =>
        escapeHtml(attribute?.terms.find((one) => one.slug === term)?.name ?? term),
      ),
    }
  })
  const own = Object.entries(product.details).map(([name, value]) => ({
    id: 0,
    name,
    variation: false,
    options: [value],
  }))
  return [...shared, ...own].map((attribute, position) =>
    Object.assign(attribute, { position, visible: true }),
  )
}

/** The same attributes as the companion plugin tells them, with the slugs and descriptions of the terms. */
export function attributesData(shop: Shop, product: Product, origin: string) {
  return product.attributes.map(({ attribute: slug, terms, variation }) => {
    const attribute = shop.index.attributes.get(slug)
    return {
      id: attribute?.id ?? 0,
      label: attribute?.name ?? slug,
      name: slug,
      variation,
      visible: true,
      options: (attribute?.terms ?? [])
        .filter((term) => terms.includes(term.slug))
        .map((term) => ({
          term_id: term.id,
          slug: term.slug,
          name: escapeHtml(term.name),
          description: term.description ? new URL(term.description, origin).href : '',
          taxonomy: slug,
        })),
    }
  })
}
