import type { Attribute, Catalogue, Category, Product, Review, Store, Tag } from '../content/index.ts'

const indexes = new WeakMap<Catalogue, CatalogueIndex>()

/** Ways through a catalogue that would be slow to walk for every request. */
export class CatalogueIndex {
  readonly categories: Map<number, Category>
  readonly tags: Map<number, Tag>
  /** By slug: "pa_color". */
  readonly attributes: Map<string, Attribute>
  readonly stores: Map<number, Store>
  readonly reviews: Map<number, Review[]>
  /** How many products lie in a category or below it. */
  readonly categoryCounts = new Map<number, number>()
  /** Every number that is taken. */
  readonly ids: number[]

  static of(catalogue: Catalogue): CatalogueIndex {
    let index = indexes.get(catalogue)
    if (!index) {
      index = new CatalogueIndex(catalogue)
      indexes.set(catalogue, index)
    }
    return index
  }

  private constructor(catalogue: Catalogue) {
    this.categories = new Map(catalogue.categories.map((category) => [category.id, category]))
    this.tags = new Map(catalogue.tags.map((tag) => [tag.id, tag]))
    this.attributes = new Map(catalogue.attributes.map((attribute) => [attribute.slug, attribute]))
    this.stores = new Map(catalogue.stores.map((store) => [store.id, store]))
    this.reviews = new Map()
    for (const review of catalogue.reviews) {
      this.reviews.set(review.product, [...(this.reviews.get(review.product) ?? []), review])
    }
    for (const id of catalogue.products.flatMap((product) => [...this.categoriesOf(product)])) {
      this.categoryCounts.set(id, (this.categoryCounts.get(id) ?? 0) + 1)
    }
    this.ids = [
      ...catalogue.products.flatMap((product) =>
        product.type === 'variable' ? [product.id, ...product.variations.map(({ id }) => id)] : [product.id],
      ),
      ...[catalogue.customers, catalogue.posts, catalogue.pages, catalogue.coupons].flatMap((list) =>
        list.map(({ id }) => id),
      ),
    ]
  }

  /** What reviewers think of it, from 1 to 5; 0 without a review. */
  ratingOf({ id }: Product): number {
    return average(this.reviews.get(id) ?? [])
  }

  /** A category and those above it. */
  lineOf(id: number): number[] {
    const line: number[] = []
    for (let at: number | undefined = id; at && !line.includes(at); at = this.categories.get(at)?.parent) {
      line.push(at)
    }
    return line
  }

  /** The categories of a product, those above included. */
  categoriesOf(product: Product): Set<number> {
    return new Set(product.categories.flatMap((id) => this.lineOf(id)))
  }
}

export function average(reviews: readonly Review[]): number {
  return reviews.reduce((sum, { rating }) => sum + rating, 0) / (reviews.length || 1)
}
