import { queryText, type Query } from '@/common/http/address'
import { isMissingRoute, isVariationGone } from '@/common/http/ShopError'
import { record, text } from '@/common/tools/read'
import type { OfferRequest } from '@/entities/requests'
import { LastMinute } from './LastMinute'
import { listProducts } from './listProducts'
import { readPages } from './readPages'
import { together } from './together'
import type { WooCommerceAPI } from './WooCommerceAPI'

type Rows = readonly unknown[]

interface Wanted {
  readonly id: string
  readonly lang: string | undefined
}

interface WantedVariation extends Wanted {
  readonly productId: string
}

/**
 * What the shop sells, as it has said in the last minute. Whatever else is wanted at the same moment, such as the whole
 * cart, is asked for at once.
 */
export class Offers {
  #api: WooCommerceAPI
  #lists = new LastMinute<Rows>()
  #products = new LastMinute<unknown>()
  #variations = new LastMinute<Rows>()
  /** Shops before WooCommerce 10.3 can't tell the variations of several products at once. */
  #isOneByOne = false

  constructor(api: WooCommerceAPI) {
    this.#api = api
  }

  async list(query: Query, isFresh = false): Promise<Rows> {
    const name = queryText(query)
    const known = isFresh ? undefined : this.#lists.get(name)
    if (known) return known
    const rows = await listProducts(this.#api, query)
    this.#lists.set(name, rows)
    this.#keep(rows, query.lang)
    return rows
  }

  /** Absent when the shop no longer has the product. */
  async product(id: string, { lang, isFresh }: OfferRequest): Promise<unknown> {
    const known = isFresh ? undefined : this.#products.get(keyOf(id, lang))
    if (known) return known
    // What was put into the cart in another language is there all the same.
    return (await this.#askProduct({ id, lang })) ?? (lang ? this.#readProduct(id, lang) : undefined)
  }

  /** All variations of a product, or at least those with these ids. */
  async variations(
    productId: string,
    ids: readonly string[] | undefined,
    { lang, isFresh }: OfferRequest,
  ): Promise<Rows> {
    const key = keyOf(productId, lang)
    const known = isFresh ? undefined : this.#variations.get(key)
    if (known) return known
    if (ids) {
      const rows = await Promise.all(ids.map((id) => this.#variation({ id, lang, productId })))
      return rows.filter((row) => row !== undefined)
    }
    // In the owner's order, which many variations share, one could fall between two pages.
    const query = { orderby: 'id', order: 'asc', lang }
    const rows = await this.#read(`products/${encodeURIComponent(productId)}/variations`, query)
    this.#variations.set(key, rows)
    return rows
  }

  #askProduct = together(async (wanted: readonly Wanted[]): Promise<ReadonlyMap<string, unknown>> => {
    const [{ id = '', lang } = {}] = wanted
    if (wanted.length === 1) return new Map([[id, await this.#readProduct(id, lang)]])
    const rows = await this.#read('products', { lang, status: 'publish', include: idsOf(wanted) })
    this.#keep(rows, lang)
    return byId(rows)
  })

  #askVariation = together(async (wanted: readonly WantedVariation[]) =>
    byId(await this.#readVariations(wanted)),
  )

  async #variation({ id, productId, lang }: WantedVariation): Promise<unknown> {
    const row = await this.#askVariation({ id, productId, lang })
    if (row !== undefined || !lang) return row
    const address = `products/${encodeURIComponent(productId)}/variations/${encodeURIComponent(id)}`
    return this.#api.getAsync(address, { lang }, { version: 3 }).catch((error) => {
      if (!isVariationGone(error)) throw error
    })
  }

  async #readProduct(id: string, lang: string | undefined): Promise<unknown> {
    const row = await this.#api.getAsync(`products/${encodeURIComponent(id)}`, { lang }, { version: 3 })
    this.#keep([row], lang)
    return row
  }

  async #readVariations(wanted: readonly WantedVariation[]): Promise<Rows> {
    const lang = wanted[0]?.lang
    if (!this.#isOneByOne) {
      try {
        return await this.#read('variations', { lang, include: idsOf(wanted) })
      } catch (error) {
        if (!isMissingRoute(error)) throw error
        this.#isOneByOne = true
      }
    }
    const productIds = [...new Set(wanted.map(({ productId }) => productId))]
    const lists = productIds.map((id) => {
      const include = idsOf(wanted.filter(({ productId }) => productId === id))
      return this.#read(`products/${encodeURIComponent(id)}/variations`, { lang, include })
    })
    return (await Promise.all(lists)).flat()
  }

  #read(endPoint: string, query: Query): Promise<Rows> {
    return readPages((page) => this.#api.getList(endPoint, { ...page, ...query }, { version: 3 }))
  }

  #keep(rows: Rows, lang: Query[string]): void {
    for (const row of rows) this.#products.set(keyOf(idOf(row), lang), row)
  }
}

const idOf = (row: unknown): string => text(record(row).id) ?? ''
const idsOf = (wanted: readonly Wanted[]): string => wanted.map(({ id }) => id).join()
const byId = (rows: Rows): ReadonlyMap<string, unknown> => new Map(rows.map((row) => [idOf(row), row]))
const keyOf = (id: string, lang: Query[string]): string => `${id} ${lang ?? ''}`
