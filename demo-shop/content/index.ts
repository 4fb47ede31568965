import { attributes } from './attributes.ts'
import { authors, blogCategories, blogTags } from './blog/authors.ts'
import { posts } from './blog/posts.ts'
import { categories } from './categories.ts'
import { countries } from './countries.ts'
import { coupons } from './coupons.ts'
import { customers } from './customers.ts'
import { orders } from './orders.ts'
import { pages } from './pages.ts'
import { products } from './products/index.ts'
import { reviews } from './reviews.ts'
import { currencyRates, paymentMethods, shippingZones, taxRates } from './selling.ts'
import { stores } from './stores.ts'
import { tags } from './tags.ts'
import type { Catalogue } from './types.ts'

export type * from './types.ts'
export { uploadedFile } from './files.ts'
export { drawPicture } from './pictures/drawPicture.ts'
export { layoutDocument } from './layout/layoutDocument.ts'

/** What the shop sells and shows. Shared: whoever changes something works on a copy. */
export const catalogue: Catalogue = {
  shop: {
    name: 'Lantern Quay',
    tagline: 'Good things for every day',
    email: 'hello@shop.example',
    phone: '+971 4 555 0100',
    currency: 'AED',
    timeZone: 'Asia/Dubai',
    address: {
      firstName: '',
      lastName: '',
      company: 'Lantern Quay',
      street: '12 Quayside Walk',
      city: 'Dubai',
      state: 'DU',
      postcode: '00000',
      country: 'AE',
    },
  },
  categories,
  tags,
  attributes,
  products,
  reviews,
  stores,
  posts,
  authors,
  blogCategories,
  blogTags,
  pages,
  coupons,
  customers,
  orders,
  shippingZones,
  taxRates,
  paymentMethods,
  countries,
  currencyRates,
}
