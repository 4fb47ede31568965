/*
 * Lists the orders of the shopper, who is customer 2 in `customers.ts`. Prices aren't written
 * down: `line` looks them up among the products while the module loads, so a new price changes old
 * orders as well, and a slug or variation that doesn't fit stops the loading with an error. The
 * shopper's points name orders 5101, 5102 and 5104 and carry the same dates, so ids and days must
 * be changed in both places.
 */
import { inDays } from './days.ts'
import { productId, products } from './products/index.ts'
import type { Order, OrderLine } from './types.ts'

/** A line at today's price; of a variable product it takes the variation with these terms. */
function line(slug: string, quantity = 1, terms: string[] = [], options?: Record<string, string>): OrderLine {
  const product = products.find(({ id }) => id === productId(slug))
  if (product?.type === 'variable') {
    // All options of the variation must be among `terms`, in whatever order; the first that fits
    // is taken. With `['white', '41']` a variation in white and 42 fails, as 42 isn't asked for.
    // Terms that no option uses are ignored, and a variation without options would fit anything.
    const variation = product.variations.find((each) =>
      Object.values(each.options).every((term) => terms.includes(term)),
    )
    if (!variation) throw new Error(`${slug} has no variation for ${terms.join(', ')}`)
    // `terms` picks the variation, while `options` is only the text kept with the line, as with
    // `250-g` and "250 g". The two aren't compared, so they have to be kept in step by hand. The
    // price isn't multiplied by the quantity.
    return { product: product.id, variation: variation.id, quantity, price: variation.price, options }
  }
  // A variable product has returned or thrown by now, so this stops unknown and grouped ones.
  if (!product || product.type === 'grouped') throw new Error(`${slug} can't be ordered`)
  // Here `options` can hold the buyer's own words, such as the name on the bear's paw, and `terms`
  // goes unused.
  return { product: product.id, quantity, price: product.price, options }
}

/** What the shopper has ordered so far. */
export const orders: Order[] = [
  {
    id: 5101,
    customer: 2,
    status: 'completed',
    created: inDays(-164),
    lines: [
      line('everyday-tee', 2, ['white', 'm'], { Color: 'White', Size: 'M' }),
      line('enamel-teapot', 1, ['red'], { Color: 'Red' }),
    ],
    shipping: 'free_shipping',
    shippingCost: 0,
    payment: 'cod',
    note: 'Please ring twice, the bell is shy.',
    notes: [
      {
        date: inDays(-163),
        text: 'Your parcel is on its way. It should arrive tomorrow before noon.',
        forCustomer: true,
      },
      { date: inDays(-162), text: 'Left with the neighbour in 1203.', forCustomer: true },
    ],
    tracking: { number: 'LQ5101AE', carrier: 'Harbour Couriers' },
  },
  {
    id: 5102,
    customer: 2,
    status: 'completed',
    created: inDays(-58),
    lines: [
      line('studio-headphones-sh-1', 1, ['white'], { Color: 'White' }),
      line('printable-garden-planner-2027'),
    ],
    shipping: 'flat_rate',
    shippingCost: 15,
    payment: 'stripe',
    coupon: 'welcome10',
    notes: [{ date: inDays(-56), text: 'Delivered. Enjoy the music!', forCustomer: true }],
    tracking: { number: 'LQ5102AE', carrier: 'Harbour Couriers' },
  },
  {
    id: 5103,
    customer: 2,
    status: 'cancelled',
    created: inDays(-33),
    lines: [line('paella-pan-for-friends')],
    shipping: 'flat_rate',
    shippingCost: 15,
    payment: 'paypal',
    notes: [{ date: inDays(-33), text: 'Cancelled at your wish. Nothing was charged.', forCustomer: true }],
  },
  {
    id: 5104,
    customer: 2,
    status: 'processing',
    created: inDays(-9),
    lines: [
      line('bruno-the-bear', 1, [], { 'Name on the paw': 'Mila' }),
      line('blossom-honey', 2, ['250-g'], { Pack: '250 g' }),
      line('ridge-runner', 1, ['white', '41'], { Color: 'White', Size: '41' }),
    ],
    shipping: 'free_shipping',
    shippingCost: 0,
    payment: 'cod',
    notes: [
      { date: inDays(-8), text: 'Bruno is at the embroiderer. He is very brave.', forCustomer: true },
      { date: inDays(-8), text: 'Pack the honey upright.', forCustomer: false },
    ],
  },
  {
    id: 5105,
    customer: 2,
    status: 'pending',
    created: inDays(-1),
    lines: [
      line('market-bouquet', 1, [], {
        'Gift-wrap': 'Brown paper',
        'Message for the card': 'Happy birthday, Mum!',
      }),
    ],
    shipping: 'flat_rate',
    shippingCost: 35,
    payment: 'bacs',
    notes: [],
  },
]
