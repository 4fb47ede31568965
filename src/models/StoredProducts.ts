import { isProductGone } from '@/common/http/ShopError'
import { openStorage } from '@/common/storage'
import { HOUR } from '@/common/tools/milliseconds'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { StoredList } from './tools/StoredList'

/** Products that the device keeps, perhaps for months, with the prices that they had when they were last asked for. */
export class StoredProducts extends StoredList<Product> {
  #renewedAt = 0
  #lang: string | undefined

  constructor(key: string) {
    super(openStorage('vendelo'), key, Product.fromLocalJson)
  }

  /**
   * For whoever looks at them: what do they cost by now, and which are sold out? The shop is asked once in an hour, and after a
   * change of language.
   */
  async renewOld(lang: string): Promise<void> {
    await this.ready
    const isRenewed = lang === this.#lang && Math.abs(Date.now() - this.#renewedAt) < HOUR
    if (this.items.length === 0 || isRenewed) return
    this.#renewedAt = Date.now()
    this.#lang = lang
    const answers = await Promise.all(this.items.map((product) => productNow(product, lang)))
    const products = answers.filter((product) => product !== undefined)
    if (products.length > 0) this.update(products)
    else this.#renewedAt = 0
  }
}

/** Nothing when the shop doesn't answer. */
async function productNow(product: Product, lang: string): Promise<Product | undefined> {
  try {
    return await Services.getProduct(product.id, { lang })
  } catch (error) {
    return isProductGone(error) ? new Product({ ...product, inStock: false }) : undefined
  }
}
