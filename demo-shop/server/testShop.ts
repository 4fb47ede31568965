/*
 * Gives tests a small shop and short ways to send it requests. `openShop` builds a demo shop from
 * a catalogue, `small` unless told otherwise, and hands each `Request` straight to `shop.fetch`,
 * so no port is opened and no network is used. A test that needs a person calls `signIn` first and
 * passes the cookie it gets to `send`, `get` or `ask`. The catalogue has a case for most rules of
 * the cart: a sale, a sale yet to begin, sold out goods, a limited stock, variations, an add-on
 * and quantity limits.
 */
import { withQuery, type Query } from '@/common/http/address'
import { signQuery } from '@/common/http/oauth'
import { catalogue, type Catalogue, type Product } from '../content/index.ts'
import { createDemoShop } from '../createDemoShop.ts'

/**
 * Nothing listens at this host. A `Request` needs a full address, and the shop goes by the path.
 */
const address = 'http://shop.test/wp-json'
const keys = { consumerKey: 'ck_demo', consumerSecret: 'cs_demo' }

/**
 * The country has to stay AE: the only shipping zone and the only tax rate of `small` are for it.
 * Both customers share this address.
 */
const home = {
  firstName: 'Ann',
  lastName: 'Lee',
  street: '1 Palm Street',
  city: 'Dubai',
  state: 'DU',
  postcode: '',
  country: 'AE',
  email: 'ann@shop.test',
  phone: '050',
}

/**
 * Fills in a plain product, and `more` goes last so that it wins over the defaults. The day of
 * creation follows from the id: product 10 dates from 10 January 2026 and 14 from the 14th, so a
 * higher id is a newer product. The cast is needed because a partial product of any type can't be
 * checked against the types it may become.
 */
function product(id: number, name: string, more: Partial<Product>): Product {
  return {
    id,
    name,
    type: 'simple',
    slug: name.toLowerCase(),
    sku: `sku-${id}`,
    summary: '',
    description: '',
    categories: [],
    tags: [],
    created: new Date(Date.UTC(2026, 0, id)),
    featured: false,
    sold: 0,
    pictures: [],
    attributes: [],
    details: {},
    addOns: [],
    price: 20,
    stock: undefined,
    ...more,
  } as Product
}

/**
 * 86,400,000 milliseconds are 24 hours. The Vase's sale starts then, so during a test run its
 * price is still 30 and not 10. It is reckoned from the clock, as a fixed date would pass one day
 * and change the price.
 */
const tomorrow = new Date(Date.now() + 86_400_000)

/** Few products with even prices, so that sums can be done in the head. */
export const small: Catalogue = {
  ...catalogue,
  shop: { ...catalogue.shop, currency: 'AED' },
  categories: [
    { id: 1, slug: 'home', name: 'Home', description: '', picture: '' },
    { id: 2, slug: 'chairs', name: 'Chairs', parent: 1, description: '', picture: '' },
    { id: 3, slug: 'clothes', name: 'Clothes', description: '', picture: '' },
  ],
  tags: [],
  attributes: [
    {
      id: 1,
      slug: 'pa_color',
      name: 'Color',
      terms: [
        { id: 21, slug: 'red', name: 'Red' },
        { id: 22, slug: 'blue', name: 'Blue' },
      ],
    },
    {
      id: 2,
      slug: 'pa_size',
      name: 'Size',
      terms: [
        { id: 23, slug: 's', name: 'Small' },
        { id: 24, slug: 'm', name: 'Medium' },
      ],
    },
  ],
  products: [
    product(10, 'Tea', {
      vendor: 3,
      categories: [1],
      addOns: [
        {
          name: 'Gift wrap',
          description: '',
          type: 'checkbox',
          required: false,
          options: [{ label: 'Ribbon', price: 5, default: false }],
        },
      ],
    }),
    product(11, 'Shirt', {
      type: 'variable',
      categories: [3],
      attributes: [
        { attribute: 'pa_color', terms: ['red', 'blue'], variation: true },
        { attribute: 'pa_size', terms: ['s', 'm'], variation: true },
      ],
      defaults: {},
      variations: [
        { id: 111, sku: '', price: 50, stock: undefined, options: { pa_color: 'red' } },
        { id: 112, sku: '', price: 70, stock: 'sold out', options: { pa_color: 'blue' } },
      ],
    }),
    product(12, 'Crème Chair', {
      vendor: 4,
      categories: [2],
      featured: true,
      price: 100,
      sale: { price: 80 },
      stock: 2,
    }),
    product(13, 'Vase', {
      categories: [1],
      price: 30,
      sale: { price: 10, from: tomorrow },
      stock: 'sold out',
    }),
    product(14, 'Nails', { categories: [1], price: 2, minQuantity: 10, maxQuantity: 20 }),
  ],
  reviews: [],
  orders: [],
  coupons: [
    {
      id: 1,
      code: 'Tenth',
      description: '',
      type: 'percent',
      amount: 10,
      excludeSaleItems: true,
      usageCount: 0,
      usageLimitPerUser: 1,
      usedBy: [],
    },
  ],
  customers: [
    {
      id: 2,
      username: 'ann',
      password: 'secret',
      email: 'ann@shop.test',
      firstName: 'Ann',
      lastName: 'Lee',
      role: 'customer',
      picture: '',
      registered: new Date(0),
      billing: home,
      points: [{ id: 1, date: new Date(0), description: '', points: 60 }],
    },
    {
      id: 3,
      username: 'bob',
      password: 'secret',
      email: 'bob@shop.test',
      firstName: 'Bob',
      lastName: 'Ray',
      role: 'seller',
      picture: '',
      registered: new Date(0),
      billing: home,
      points: [],
    },
  ],
  shippingZones: [
    {
      id: 1,
      name: 'Emirates',
      countries: ['AE'],
      methods: [{ id: 1, method: 'flat_rate', title: 'Courier', cost: 10, costPerItem: 1 }],
    },
  ],
  taxRates: [{ id: 1, country: 'AE', name: 'VAT', rate: 5, onShipping: true }],
}

/**
 * The address of `home` in the field names of WooCommerce requests. Keep the two alike if a test
 * compares what was sent with what Ann's account holds.
 */
export const billing = {
  first_name: 'Ann',
  last_name: 'Lee',
  address_1: '1 Palm Street',
  city: 'Dubai',
  state: 'DU',
  country: 'AE',
  phone: '050',
  email: 'ann@shop.test',
}

/** A shop and the three ways to ask it. */
export function openShop(sold = small) {
  // Each call makes a shop of its own, so a test can open one for itself instead of sharing it.
  const shop = createDemoShop({ catalogue: sold })
  // Replies are compared with what a test expects; nothing else is done with them.
  // oxlint-disable-next-line typescript/no-explicit-any
  const read = async (request: Request): Promise<{ status: number; headers: Headers; body: any }> => {
    // The body is always parsed as JSON, so these helpers don't suit addresses that answer with a
    // page or a picture: reading would fail there.
    const reply = await shop.fetch(request)
    return { status: reply.status, headers: reply.headers, body: await reply.json() }
  }
  // For addresses below `/api/`, which take a JSON body and no signature. An empty cookie leaves
  // the header out, as for a guest.
  const send = (path: string, body: object, cookie = '', method = 'POST') =>
    read(
      new Request(`${address}/api/${path}`, {
        method,
        body: JSON.stringify(body),
        headers: cookie ? { 'User-Cookie': cookie } : {},
      }),
    )
  return {
    shop,
    send,
    // For WooCommerce's own addresses below `/wc/`, whose query is signed with the consumer keys.
    // The same `url` goes into the signature and the request, because a signature made for another
    // address wouldn't fit.
    get: (path: string, query: Query = {}, cookie = '') => {
      const url = `${address}/wc/${path}`
      const headers = { 'User-Cookie': cookie }
      return read(new Request(withQuery(url, signQuery(url, query, keys)), { headers }))
    },
    // A plain GET without a signature, for any path below `/wp-json/`, such as those of the
    // stores.
    ask: (path: string, cookie = '') =>
      read(new Request(`${address}/${path}`, { headers: { 'User-Cookie': cookie } })),
    // One password fits both accounts of `small`: "ann" signs in as a customer and "bob" as a
    // seller, whose id 3 is the vendor of the Tea. With another catalogue, the account must have
    // that password too.
    async signIn(username: string): Promise<string> {
      return (await send('plumo_user/generate_auth_cookie/', { username, password: 'secret' })).body.cookie
    },
  }
}
