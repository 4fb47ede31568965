import type { Catalogue } from './types.ts'

export type * from './types.ts'
export { drawPicture } from './pictures/drawPicture.ts'
export { layoutDocument } from './layout/layoutDocument.ts'

/** What the shop sells and shows. Shared: whoever changes something works on a copy. */
export const catalogue: Catalogue = {
  shop: {
    name: 'Harbour & Pine',
    tagline: 'Good things for every day',
    email: 'hello@shop.example',
    phone: '+971 4 555 0100',
    currency: 'AED',
    timeZone: 'Asia/Dubai',
    address: {
      firstName: '',
      lastName: '',
      company: 'Harbour & Pine',
      street: '12 Quayside Walk',
      city: 'Dubai',
      state: 'DU',
      postcode: '00000',
      country: 'AE',
    },
  },
  categories: [],
  tags: [],
  attributes: [],
  products: [],
  reviews: [],
  stores: [],
  posts: [],
  authors: [],
  blogCategories: [],
  blogTags: [],
  pages: [],
  coupons: [],
  customers: [],
  orders: [],
  shippingZones: [],
  taxRates: [],
  paymentMethods: [],
  countries: [],
  currencyRates: { AED: 1, USD: 0.2723, EUR: 0.2511, VND: 6890 },
}
