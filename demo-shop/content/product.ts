import { attributes } from './attributes.ts'
import { categories, categoryOf } from './categories.ts'
import { inDays } from './days.ts'
import type { Draft } from './Draft.ts'
import { shotPath } from './pictures/paths.ts'
import { slugOf } from './slugOf.ts'
import { storeOf } from './stores.ts'
import { tagOf } from './tags.ts'
import type { Product, ProductAttribute, ProductBase, Sale, Stock, Variation } from './types.ts'
import { typeset } from './typeset.ts'

const words = (text = '') => text.split(' ').filter(Boolean)

/** Completes a draft. `idOf` knows the other products of the shop by their slugs. */
export function product(draft: Draft, id: number, idOf: (slug: string) => number): Product {
  const choices = choicesOf(draft)
  const base = {
    id,
    slug: draft.slug ?? slugOf(draft.name),
    sku: `${draft.in.slice(0, 3).toUpperCase()}-${id}`,
    name: draft.name,
    summary: `<p>${typeset(draft.summary)}</p>`,
    description: typeset(draft.text),
    categories: lineage(draft.in),
    tags: words(draft.tags).map((slug) => tagOf(slug).id),
    vendor: draft.store ? storeOf(draft.store).id : undefined,
    created: inDays(-(draft.age ?? 20 + ((id * 7) % 340))),
    featured: draft.featured ?? false,
    sold: draft.sold ?? (id * 37) % 290,
    pictures: picturesOf(draft),
    video: draft.video,
    attributes: [...choices, ...(draft.brand ? [brandOf(draft.brand)] : [])],
    details: draft.details ?? {},
    addOns: draft.addOns ?? [],
    minQuantity: draft.minQuantity,
    maxQuantity: draft.maxQuantity,
    visibility: draft.visibility,
    weight: draft.weight,
  } satisfies Record<keyof ProductBase, unknown>
  const priced = { price: draft.price, sale: saleOf(draft.sale), stock: draft.stock }

  if (choices.length) {
    const defaults = draft.preset
      ? Object.fromEntries(choices.map(({ attribute, terms }) => [attribute, terms[0] ?? '']))
      : {}
    return { ...base, type: 'variable', variations: variationsOf(draft, base, choices), defaults }
  }
  if (draft.children) return { ...base, type: 'grouped', children: draft.children.map(idOf) }
  if (draft.url) {
    return {
      ...base,
      ...priced,
      type: 'external',
      url: draft.url,
      button: draft.button ?? 'Buy at the maker',
    }
  }
  if (draft.booking) return { ...base, ...priced, type: 'booking', booking: draft.booking }
  const downloads = draft.downloads?.map((file) => ({
    // "garden-planner.pdf"
    name: file.charAt(0).toUpperCase() + file.slice(1, -4).replaceAll('-', ' '),
    file: `/wp-content/uploads/woocommerce_uploads/${file}`,
  }))
  return { ...base, ...priced, type: 'simple', downloads }
}

function saleOf(sale: Draft['sale']): Sale | undefined {
  return typeof sale === 'number' ? { price: sale } : sale
}

/** The category and those above it, so that a product is found in each. */
function lineage(slug: string): number[] {
  const category = categoryOf(slug)
  const parent = categories.find(({ id }) => id === category.parent)
  return parent ? [category.id, ...lineage(parent.slug)] : [category.id]
}

function brandOf(name: string): ProductAttribute {
  return { attribute: 'pa_brand', terms: [termOf('pa_brand', slugOf(name))], variation: false }
}

function choicesOf(draft: Draft): ProductAttribute[] {
  const given = {
    pa_color: draft.colours,
    'pa_color-image': draft.patterns,
    pa_size: draft.sizes,
    pa_height: draft.heights,
    pa_storage: draft.storage,
    pa_pack: draft.packs,
  }
  return Object.entries(given).flatMap(([attribute, terms]) =>
    terms ? [{ attribute, terms: words(terms).map((slug) => termOf(attribute, slug)), variation: true }] : [],
  )
}

function termOf(attribute: string, slug: string): string {
  const known = attributes.find((each) => each.slug === attribute)?.terms.some((term) => term.slug === slug)
  if (!known) throw new Error(`${attribute} has no term ${slug}`)
  return slug
}

/** One variation for each combination of terms, less the choice that is left open. */
function variationsOf(
  draft: Draft,
  base: { id: number; sku: string },
  choices: ProductAttribute[],
): Variation[] {
  let combinations: Record<string, string>[] = [{}]
  for (const { attribute, terms } of choices) {
    if (attribute === draft.open) continue
    combinations = terms.flatMap((term) =>
      combinations.map((known) => Object.assign({}, known, { [attribute]: term })),
    )
  }
  return combinations.map((options, index) => {
    const chosen = Object.values(options)
    const extra = chosen.reduce((sum, term) => sum + (draft.surcharge?.[term] ?? 0), 0)
    const sale = saleOf(draft.sale)
    return {
      id: base.id + 1 + index,
      sku: [base.sku, ...chosen].join('-').toUpperCase(),
      options,
      price: draft.price + extra,
      sale: sale && { ...sale, price: sale.price + extra },
      stock: stockOf(draft, chosen),
      picture: pictureOf(draft, options),
    }
  })
}

function stockOf(draft: Draft, chosen: string[]): Stock {
  const named = chosen.join('/')
  return draft.stockOf && named in draft.stockOf ? draft.stockOf[named] : draft.stock
}

function picturesOf(draft: Draft): string[] {
  const [thing, tone = 'stone', ...views] = words(draft.photo)
  if (!thing) return []
  const [dye = draft.dye, ...others] = words(draft.colours ?? draft.patterns)
  const props = words(draft.props)
  const main = views.map((view) => shotPath(thing, dye, tone, view, view === 'scene' ? props : []))
  return [...main, ...others.map((other) => shotPath(thing, other, tone, views[0] ?? 'front'))]
}

/** A colour has a picture of its own; the other choices look the same. */
function pictureOf(draft: Draft, options: Record<string, string>): string | undefined {
  const [thing, tone = 'stone', view = 'front'] = words(draft.photo)
  const dye = options['pa_color'] ?? options['pa_color-image']
  return thing && dye ? shotPath(thing, dye, tone, view) : undefined
}
