/*
 * Asks the shop for products, their variations and bookings, and turns the raw replies into
 * entities. Product rows come through `offers`, while booking questions go straight to `api`.
 * Lists share `filterKeys` for their filters and `shopLanguage` for the language, then pass
 * through `readProducts`; an unfiltered first page may be answered from the category cache without
 * a request. Single products and booking rules that can't be used end in a `ShopError`, so callers
 * never get half a product.
 */
import { advancedSettings } from '@/common/config'
import { joinAddress, type Query } from '@/common/http/address'
import { requestJson } from '@/common/http/requestJson'
import { productGone, ShopError } from '@/common/http/ShopError'
import { plainText } from '@/common/tools/decodeText'
import { record, text } from '@/common/tools/read'
import { S } from '@/messages/S'
import { readBookingRules, type Booking } from '@/entities/BookingRules'
import type { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import {
  PRODUCTS_PER_PAGE,
  type OfferRequest,
  type ProductQuery,
  type ProductSearch,
} from '@/entities/requests'
import { byMenuOrder } from './byMenuOrder'
import type { CategoryCache } from './categoryCache'
import type { Offers } from './Offers'
import type { ProductReader } from './productReader'
import { shopLanguage } from './shopLanguage'
import type { WooCommerceAPI } from './WooCommerceAPI'

export function productServices(
  api: WooCommerceAPI,
  { readProduct, readProducts }: ProductReader,
  offers: Offers,
  categories: CategoryCache,
) {
  /** A number can be that of one variation: what the shopper looks for is its product. */
  async function findBySku(query: Query): Promise<readonly unknown[]> {
    // Example: product 5 and variations 12 and 13 of product 7 all match. The parents are 7 and 7,
    // the set asks for 7 once, and the result is 5 followed by 7. The second request leaves out
    // the SKU, since the parent's own number may be another one.
    const rows = (await offers.list(query)).map(record)
    const parents = rows.filter(({ type }) => type === 'variation').map((row) => text(row.parent_id))
    if (parents.length === 0) return rows
    const include = [...new Set(parents)].join()
    const products = await offers.list({ status: 'publish', include, lang: query.lang })
    return [...rows.filter(({ type }) => type !== 'variation'), ...products]
  }

  return {
    async fetchProductsByCategory({ categoryId, page = 1, lang, isFresh, ...filter }: ProductQuery) {
      // Both '0' and '-1' mean the whole shop, so no category is sent, and the cache is asked for
      // the list without one.
      const category = categoryId === '0' || categoryId === '-1' ? undefined : categoryId
      const first = isFresh ? undefined : categories.known(category)
      // `filter` holds whatever wasn't taken out by name above, so a new field of `ProductQuery`
      // counts as a filter by itself. Even `false` or 0 does; only `undefined` leaves the list
      // plain.
      const isPlain = page <= 1 && Object.values(filter).every((value) => value === undefined)
      // A shorter list may lack what came since.
      if (isPlain && first?.length === PRODUCTS_PER_PAGE) return [...first]
      const query = {
        status: 'publish',
        per_page: PRODUCTS_PER_PAGE,
        page,
        skip_cache: 1,
        lang: shopLanguage(lang),
        category,
        ...filterKeys(filter),
      }
      return readProducts(await offers.list(query, isFresh), category)
    },

    async searchProducts({ name, page = 1, lang, ...search }: ProductSearch) {
      const query = {
        status: 'publish',
        page,
        per_page: PRODUCTS_PER_PAGE,
        lang: shopLanguage(lang),
        category: search.categoryId,
        ...filterKeys(search),
      }
      // Both searches run at once and for the same page. Only the one by SKU has a `catch`: a
      // failed search by name still fails the whole.
      const [named, numbered] = await Promise.all([
        offers.list({ ...query, search: name }),
        // The search by SKU is an extra: when it fails, the search by name still has its result.
        advancedSettings.EnableSkuSearch ? findBySku({ ...query, sku: name }).catch(() => []) : [],
      ])
      // Matches by SKU come first. A `Map` keeps a key where it was first set but holds the last
      // value, so SKU match 7 and names 3 and 7 give 7, 3, with 7 as the search by name read it.
      const found = readProducts([...numbered, ...named])
      return [...new Map(found.map((product) => [product.id, product])).values()]
    },

    async getProduct(id: string, { lang, isFresh }: OfferRequest = {}): Promise<Product> {
      const reply = await offers.product(id, { lang: shopLanguage(lang), isFresh })
      // The shop also sends drafts and deleted products that are still in its bin: neither is for sale.
      const { status = 'publish' } = record(reply)
      // A reply without any status passes as published, because of the default above.
      if (reply === undefined || status !== 'publish') {
        throw new ShopError('refused', S.noPost, { code: productGone })
      }
      const product = readProduct(reply)
      // A reply can be read and still lack an id; without one it is no product to show.
      if (!product.id) throw new ShopError('broken')
      return product
    },

    async getProductVariations(
      { id }: { id: string },
      { lang, isFresh, ids }: OfferRequest & { ids?: readonly string[] | undefined } = {},
    ) {
      const rows = await offers.variations(id, ids, { lang: shopLanguage(lang), isFresh })
      // Status and menu order are read from the raw rows, so both steps come before `fromJson`;
      // the price is checked on the finished variation. Unlike in `getProduct`, a row without a
      // status is dropped.
      return rows
        .filter((row) => record(row).status === 'publish')
        .toSorted(byMenuOrder)
        .map(ProductVariation.fromJson)
        .filter(({ price }) => price !== undefined)
    },

    async getBookingRules({ id }: { id: string }) {
      const rules = readBookingRules(await api.askRoute(`wc-bookings/v1/products/${encodeURIComponent(id)}`))
      if (!rules) throw new ShopError('broken')
      return rules
    },

    async getBookingCost({ id }: { id: string }, { day, duration }: Booking) {
      // The day is written year first: '2025-03-05' gives year 2025, month 3 and day 5. Going
      // through `Number` takes off the leading zeros.
      const [year = '', month = '', date = ''] = day.split('-')
      const form = new URLSearchParams({
        wc_bookings_field_duration: String(duration),
        wc_bookings_field_start_date_month: String(Number(month)),
        wc_bookings_field_start_date_day: String(Number(date)),
        wc_bookings_field_start_date_year: year,
        'add-to-cart': id,
      })
      // The booking form travels as one encoded string inside the outer form, next to the action
      // that names the calculation.
      const reply = await requestJson(joinAddress(api.url, 'wp-admin/admin-ajax.php'), {
        method: 'POST',
        isReading: true,
        headers: { Accept: 'application/json' },
        form: { action: 'wc_bookings_calculate_costs', form: form.toString() },
      })
      return plainText(text(record(reply).html) ?? '')
    },
  }
}

/** What lists and searches filter by in the same way. */
function filterKeys(filter: Omit<ProductQuery, 'page'>) {
  // An attribute and its term go out as a pair or not at all.
  const hasTerm = Boolean(filter.attribute && filter.attributeTerm)
  // Prices lose their decimals: a lowest price of 19.9 is sent as 19. Zero stays as a lowest
  // price, but as a highest it means no limit.
  return {
    tag: filter.tagId,
    min_price: filter.minPrice && Math.trunc(filter.minPrice),
    max_price: filter.maxPrice ? Math.trunc(filter.maxPrice) : undefined,
    // By itself WooCommerce sorts by date, as its website, the home sections and the category cache do.
    orderby: filter.orderBy,
    order: filter.order,
    featured: filter.featured,
    on_sale: filter.onSale,
    attribute: hasTerm ? filter.attribute : undefined,
    attribute_term: hasTerm ? filter.attributeTerm : undefined,
  }
}
