import { isMissingRoute } from '@/common/http/ShopError'
import { list, record } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import type { ProductReader } from './productReader'
import { together } from './together'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** For so long, in milliseconds, a list of the cache stands in for a new one. */
const LIFETIME = 60_000

export interface CategoryCache {
  /** The first products of a category; absent where they are better asked for by themselves. */
  ask(categoryId: string): Promise<readonly Product[] | undefined>
  /** What the last minute has brought. */
  known(categoryId: string | undefined): readonly Product[] | undefined
}

/**
 * The first 20 products of each category. The cards of the category menu want those of several at the same moment, which
 * the shop's companion plugin answers at once.
 */
export function categoryCache(
  api: WooCommerceAPI,
  { readProducts }: Pick<ProductReader, 'readProducts'>,
): CategoryCache {
  const lists = new Map<string, { at: number; products: readonly Product[] }>()
  let isMissing = false

  const known = (categoryId = '') => {
    const kept = lists.get(categoryId)
    return kept && Math.abs(Date.now() - kept.at) < LIFETIME ? kept.products : undefined
  }

  const askTogether = together(async (ids): Promise<ReadonlyMap<string, readonly Product[]>> => {
    if (ids.length < 2 || isMissing) return new Map()
    try {
      const reply = record(
        await api.getAsync('plumo/category/cache', { categoryIds: ids.join() }, { isOptional: true }),
      )
      const products = new Map(ids.map((id) => [id, readProducts(list(reply[id]), id)]))
      for (const [id, found] of products) lists.set(id, { at: Date.now(), products: found })
      return products
    } catch (error) {
      isMissing = isMissingRoute(error)
      return new Map()
    }
  })

  return { known, ask: async (categoryId) => known(categoryId) ?? askTogether(categoryId) }
}
