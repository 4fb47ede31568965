import type { Draft } from '../Draft.ts'
import { product } from '../product.ts'
import { slugOf } from '../slugOf.ts'
import type { Product } from '../types.ts'
import { accessories } from './accessories.ts'
import { clothing } from './clothing.ts'
import { electronics } from './electronics.ts'
import { furniture } from './furniture.ts'
import { kitchenAndFood } from './kitchenAndFood.ts'
import { newIn } from './newIn.ts'
import { paperMusicGifts } from './paperMusicGifts.ts'
import { plantsAndTools } from './plantsAndTools.ts'
import { playAndSports } from './playAndSports.ts'
import { shoesAndBags } from './shoesAndBags.ts'

const drafts: Draft[] = [
  ...clothing,
  ...shoesAndBags,
  ...accessories,
  ...furniture,
  ...plantsAndTools,
  ...kitchenAndFood,
  ...electronics,
  ...playAndSports,
  ...paperMusicGifts,
  ...newIn,
]

/** Leaves room between two products for the ids of the variations. */
const STEP = 50
const ids = new Map(drafts.map((draft, index) => [draft.slug ?? slugOf(draft.name), 1000 + index * STEP]))

/** The id of a product by its slug, so that the shop's texts need no numbers. */
export function productId(slug: string): number {
  const id = ids.get(slug)
  if (!id) throw new Error(`No product is called ${slug}`)
  return id
}

export const products: Product[] = drafts.map((draft, index) =>
  product(draft, 1000 + index * STEP, productId),
)
