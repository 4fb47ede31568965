/*
 * A stored review becomes the reply of one API version: the shared fields are built first, then
 * each version adds its own. Version 2 gets the text as it's stored, while the other reply escapes
 * it inside a paragraph. That other reply also looks up the product's name, which is empty when
 * the product isn't found.
 */
import type { Review } from '../../content/index.ts'
import { dates } from '../dates.ts'
import { escapeHtml } from '../html.ts'
import type { Shop } from '../Shop.ts'
import type { Form } from './product.ts'

/** The two versions of the API name nearly everything of a review differently. */
export function reviewReply(shop: Shop, review: Review, version: Form['version']) {
  const { id, rating, verified } = review
  const shared = { id, ...dates('date_created', review.date, shop.catalogue.shop.timeZone), rating, verified }
  if (version === 2) return { ...shared, review: review.text, name: review.author, email: review.email }
  return {
    ...shared,
    product_id: review.product,
    product_name: escapeHtml(shop.products.get(review.product)?.name ?? ''),
    status: 'approved',
    reviewer: review.author,
    reviewer_email: review.email,
    review: `<p>${escapeHtml(review.text)}</p>\n`,
  }
}
