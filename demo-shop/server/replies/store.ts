/*
 * A vendor's store is described in one of two shapes, chosen by the marketplace set on the shop at
 * the moment of the request. Both shapes resolve pictures against the asker's origin and take the
 * address from one helper. The Dokan shape also gathers the reviews of the vendor's products for
 * its rating, so it needs the shop where the WCFM shape doesn't.
 */
import type { Review, Store } from '../../content/index.ts'
import { average } from '../CatalogueIndex.ts'
import { localTime } from '../dates.ts'
import type { Shop } from '../Shop.ts'

/** A vendor's store in the words of the marketplace that the shop runs. */
export function storeReply(shop: Shop, store: Store, origin: string) {
  // Any marketplace other than 'dokan' gets the WCFM shape.
  return shop.marketplace === 'dokan' ? dokanStore(shop, store, origin) : wcfmStore(store, origin)
}

export function dokanStore(shop: Shop, store: Store, origin: string) {
  const reviews = reviewsOf(shop, store)
  // The Dokan reply joins these into one string, so 52.5 and 13.4 give "52.5,13.4"; the WCFM reply
  // sends them as two strings.
  const { lat, lng } = store.location
  return {
    id: store.id,
    store_name: store.name,
    shop_name: store.name,
    first_name: store.address.firstName,
    last_name: store.address.lastName,
    email: store.address.email ?? '',
    social: store.social,
    phone: store.address.phone ?? '',
    show_email: true,
    address: addressOf(store),
    location: `${lat},${lng}`,
    banner: new URL(store.banner, origin).href,
    banner_id: store.id,
    gravatar: new URL(store.logo, origin).href,
    gravatar_id: store.id,
    shop_url: `${origin}/store/${store.slug}/`,
    vendor_biography: store.about,
    featured: store.featured,
    rating: { rating: average(reviews).toFixed(2), count: reviews.length },
    enabled: true,
    registered: localTime(store.registered, shop.catalogue.shop.timeZone).replace('T', ' '),
    trusted: true,
  }
}

export function wcfmStore(store: Store, origin: string) {
  const { lat, lng } = store.location
  // A relative path gets the origin put before it, while an absolute address keeps its own host.
  const logo = new URL(store.logo, origin).href
  const banner = new URL(store.banner, origin).href
  return {
    vendor_id: store.id,
    vendor_display_name: store.name,
    vendor_shop_name: store.name,
    vendor_email: store.address.email ?? '',
    vendor_phone: store.address.phone ?? '',
    vendor_address: Object.values(addressOf(store)).filter(Boolean).join(', '),
    vendor_description: store.about,
    disable_vendor: false,
    vendor_shop_logo: logo,
    vendor_banner: banner,
    vendor_list_banner: banner,
    mobile_banner: banner,
    settings: {
      store_name: store.name,
      gravatar: logo,
      banner,
      mobile_banner: banner,
      phone: store.address.phone ?? '',
      address: addressOf(store),
      store_lat: String(lat),
      store_lng: String(lng),
      social: store.social,
    },
  }
}

/**
 * A store has no reviews of its own: they're collected from the products whose vendor is this
 * store, newest first. A product without an entry in the index adds nothing, so a store may end up
 * with an empty list.
 */
export function reviewsOf(shop: Shop, store: Store): Review[] {
  return shop.catalogue.products
    .filter(({ vendor }) => vendor === store.id)
    .flatMap((product) => shop.index.reviews.get(product.id) ?? [])
    .toSorted((one, other) => other.date.getTime() - one.date.getTime())
}

/**
 * The order of these keys matters, because the WCFM reply joins the values in this order into one
 * line. Empty parts are dropped there, so a missing second street line leaves no double comma.
 */
function addressOf({ address }: Store) {
  return {
    street_1: address.street,
    street_2: address.street2 ?? '',
    city: address.city,
    zip: address.postcode,
    state: address.state,
    country: address.country,
  }
}
