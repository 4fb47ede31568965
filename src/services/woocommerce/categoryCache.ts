import { isMissingRoute } from '@/common/http/ShopError'
import { list, record } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import { LastMinute } from './LastMinute'
import type { ProductReader } from './productReader'
import { together } from './together'
import type { WooCommerceAPI } from './WooCommerceAPI'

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
  const lists = new LastMinute<readonly Product[]>()
  let isMissing = false

  const known = (categoryId = '') => lists.get(categoryId)

  const askTogether = together(async (asked: readonly { id: string }[]) => {
    const products = new Map<string, readonly Product[]>()
    if (asked.length < 2 || isMissing) return products
    const query = { categoryIds: asked.map(({ id }) => id).join() }
    try {
      const reply = record(await api.getAsync('plumo/category/cache', query, { isOptional: true }))
      for (const { id } of asked) {
        const found = readProducts(list(reply[id]), id)
        products.set(id, found)
        lists.set(id, found)
      }
    } catch (error) {
      isMissing = isMissingRoute(error)
    }
    return products
  })

  return { known, ask: async (categoryId) => known(categoryId) ?? askTogether({ id: categoryId }) }
}
