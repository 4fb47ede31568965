import type { Query } from '@/common/http/address'
import { learnPictureSizes } from '@/common/tools/pictureSizes'
import { list, record, text } from '@/common/tools/read'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** Asks for a list of products, with the sizes in which the shop has their pictures. */
export async function listProducts(api: WooCommerceAPI, query: Query): Promise<readonly unknown[]> {
  const rows = await api.getList('products', query, { version: 3 })
  // Before version 10.2 WooCommerce names the sizes to its own pages only.
  const old = rows
    .map(record)
    .filter(({ images }) => list(images).some((image) => !('srcset' in record(image))))
  if (old.length > 0) {
    const include = old.map(({ id }) => text(id)).join()
    const sizes = { include, per_page: old.length, _fields: 'images' }
    const answer = await api.askRouteForList('wc/store/v1/products', { query: sizes }).catch(() => [])
    for (const { images } of answer.map(record)) list(images).forEach(learnPictureSizes)
  }
  return rows
}
