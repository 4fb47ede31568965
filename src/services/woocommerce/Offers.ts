import { queryText, type Query } from '@/common/http/address'
import { isMissingRoute } from '@/common/http/ShopError'
import { record, text } from '@/common/tools/read'
import { listProducts } from './listProducts'
import { readPages } from './readPages'
import { together } from './together'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** For so long, in milliseconds, what the shop has said of a product needs no other question. */
const LIFETIME = 60_000

interface Wanted {
  readonly lang: string | undefined
  /** Asks the shop, whatever it has said lately. */
  readonly isFresh?: boolean | undefined
}

type Rows = ReadonlyMap<string, unknown>

/**
 * What the shop sells, as it has said in the last minute. Whatever else is wanted at the same moment, such as the whole
 * cart, is asked for at once.
 */
export class Offers {
  #api: WooCommerceAPI
  #lists = new Map<string, { at: number; rows: readonly unknown[] }>()
  #products = new Map<string, { at: number; row: unknown }>()
  #variations = new Map<string, { at: number; rows: readonly unknown[] }>()
  /** Shops before WooCommerce 10.3 can't tell the variations of several products at once. */
  #isOneByOne = false

  constructor(api: WooCommerceAPI) {
    this.#api = api
  }

  async list(query: Query, isFresh = false): Promise<readonly unknown[]> {
    const name = queryText(query)
    const known = this.#lists.get(name)
    if (!isFresh && isYoung(known)) return known.rows
    const rows = await listProducts(this.#api, query)
    this.#lists.set(name, { at: Date.now(), rows })
    this.#keep(rows, query.lang)
    return rows
  }

  /** Absent when the shop no longer has the product. */
  async product(id: string, { lang, isFresh }: Wanted): Promise<unknown> {
    const known = this.#products.get(keyOf(id, lang))
    if (!isFresh && isYoung(known)) return known.row
    return this.#askProduct([id, lang ?? ''].join())
  }

  /** All variations of a product, or at least those with these ids. */
  async variations(
    productId: string,
    ids: readonly string[] | undefined,
    { lang, isFresh }: Wanted,
  ): Promise<readonly unknown[]> {
    const key = keyOf(productId, lang)
    const known = this.#variations.get(key)
    if (!isFresh && isYoung(known)) return known.rows
    if (ids) {
      const rows = await Promise.all(ids.map((id) => this.#askVariation([id, lang ?? '', productId].join())))
      return rows.filter((row) => row !== undefined)
    }
    // In the owner's order, which many variations share, one could fall between two pages.
    const query = { orderby: 'id', order: 'asc', lang }
    const rows = await this.#read(`products/${encodeURIComponent(productId)}/variations`, query)
    this.#variations.set(key, { at: Date.now(), rows })
    return rows
  }

  #askProduct = together(async (wanted): Promise<Rows> => {
    const parts = wanted.map((one) => one.split(','))
    const lang = parts[0]?.[1] || undefined
    const [first = '', ...others] = parts.map(([id = '']) => id)
    if (others.length === 0) {
      const endPoint = `products/${encodeURIComponent(first)}`
      const row = await this.#api.getAsync(endPoint, { lang }, { version: 3 })
      this.#keep([row], lang)
      return new Map(wanted.map((one) => [one, row]))
    }
    const rows = await this.#read('products', { lang, status: 'publish', include: [first, ...others].join() })
    this.#keep(rows, lang)
    return byAsked(rows, wanted)
  })

  #askVariation = together(async (wanted): Promise<Rows> => {
    const parts = wanted.map((one) => one.split(','))
    return byAsked(await this.#readVariations(parts, parts[0]?.[1] || undefined), wanted)
  })

  async #readVariations(wanted: readonly string[][], lang: string | undefined): Promise<readonly unknown[]> {
    const include = (parts: readonly string[][]) => parts.map(([id]) => id).join()
    if (!this.#isOneByOne) {
      try {
        return await this.#read('variations', { lang, include: include(wanted) })
      } catch (error) {
        if (!isMissingRoute(error)) throw error
        this.#isOneByOne = true
      }
    }
    const productIds = [...new Set(wanted.map(([, , productId = '']) => productId))]
    const lists = productIds.map((id) => {
      const own = wanted.filter(([, , productId]) => productId === id)
      return this.#read(`products/${encodeURIComponent(id)}/variations`, { lang, include: include(own) })
    })
    return (await Promise.all(lists)).flat()
  }

  #read(endPoint: string, query: Query): Promise<readonly unknown[]> {
    return readPages((page) => this.#api.getList(endPoint, { ...page, ...query }, { version: 3 }))
  }

  #keep(rows: readonly unknown[], lang: Query[string]): void {
    for (const row of rows) this.#products.set(keyOf(idOf(row), lang), { at: Date.now(), row })
  }
}

/** Each row under what it was asked by: its id comes first. */
function byAsked(rows: readonly unknown[], wanted: readonly string[]): Rows {
  const byId = new Map(rows.map((row) => [idOf(row), row]))
  return new Map(wanted.map((one) => [one, byId.get(one.split(',')[0] ?? '')]))
}

const idOf = (row: unknown): string => text(record(row).id) ?? ''
const keyOf = (id: string, lang: Query[string]): string => `${id} ${lang ?? ''}`

function isYoung<Known extends { at: number }>(known: Known | undefined): known is Known {
  return known !== undefined && Math.abs(Date.now() - known.at) < LIFETIME
}
