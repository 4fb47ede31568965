/*
 * Drives the shop through its requests to check what an order costs, when it is refused and what
 * cancelling gives back. The tests open their own shops and build their orders from the shared
 * lines and cart, changing just what a case is about. The first follows one cart from shipping
 * through coupon and taxes to the order and its points, so each step's figures feed the next.
 */
import { expect, test } from 'vitest'
import { billing, openShop } from './testShop.ts'

/**
 * The totals sent are deliberately far from the price: the shop has to work out 50 for this line
 * itself.
 */
const tea = {
  product_id: '10',
  quantity: 2,
  subtotal: '1.0',
  total: '1.0',
  meta_data: [{ key: 'Gift wrap (5 AED)', value: 'Ribbon' }],
}
/**
 * The variation settles the colour but leaves the size open, so the size has to come along as an
 * attribute.
 */
const shirt = {
  product_id: '11',
  variation_id: '111',
  quantity: 1,
  meta_data: [{ key: 'attribute_pa_size', value: 'm' }],
}
const chair = { product_id: '12', quantity: 1 }
const cart = { line_items: [chair], customer_id: '2', billing, shipping: billing, payment_method: 'cod' }
/**
 * Fits a cart that holds just the chair. Goods of another vendor need a shipping line of their
 * own.
 */
const courier = [{ method_id: 'flat_rate:1:4' }]

test('adds up a cart of two vendors with extras, coupon, points and taxes', async () => {
  const { send, ask, signIn } = openShop()
  const cookie = await signIn('ann')
  // Asks for one vendor's parcel or product at a time, as each line is sent in a cart of its own.
  // The three costs add up to the 31 of the order's shipping.
  const parcels = await Promise.all(
    [tea, shirt, chair].map((line) => send('plumo_woo/shipping_methods', { ...cart, line_items: [line] })),
  )
  expect(parcels.map(({ body }) => body[0].cost)).toEqual(['11.00', '10.00', '10.00'])

  // The shipping totals, the coupon's amount and type, the paid mark and the total of 1 are all
  // wrong on purpose. The expected order shows that none of them is taken over.
  const whole = {
    ...cart,
    line_items: [tea, shirt, chair],
    shipping_lines: parcels.map(({ body }) => ({ method_id: body[0].id, total: '1.0' })),
    coupon_lines: [{ code: 'tenth', amount: 99, discount_type: 'fixed_cart' }],
    fee_lines: [{ name: 'Cart Discount', total: '-5.0', amount: '-5.0' }],
    set_paid: true,
    total: 1,
  }
  const coupon = await send('plumo_woo/coupon', { ...whole, coupon_code: 'tenth' }, cookie)
  // 10 % of tea (50) and shirt (50); the chair is on sale.
  expect(coupon.body.discount).toBe(10)
  // 5 % of goods (170), shipping (31) and points (−5).
  expect((await send('plumo_woo/taxes', whole, cookie)).body).toEqual({
    items: [{ label: 'VAT', value: '9.80' }],
    taxes_total: '9.80',
  })

  // The coupon takes 5 each off tea and shirt, which leaves 45 + 45 + 80 = 170. With 31 for
  // shipping, 5 off for points and 9.80 tax, that makes 205.80.
  const order = await send('plumo_order/create', whole, cookie)
  expect(order.status).toBe(201)
  expect(order.body).toMatchObject({
    customer_id: 2,
    status: 'processing',
    date_paid: null,
    discount_total: '10.00',
    shipping_total: '31.00',
    total_tax: '9.80',
    total: '205.80',
    line_items: [
      { total: '45.00', meta_data: [{ key: 'Gift wrap (5.00 AED)', value: 'Ribbon' }] },
      { total: '45.00', name: 'Shirt - Red', variation_id: 111 },
      { total: '80.00' },
    ],
  })

  // Runs twice because a repeated request must not credit the order again.
  const settle = () => send('plumo_woo/points', { order_id: String(order.body.id) }, cookie, 'PATCH')
  await settle()
  await settle()
  const points = await ask('api/plumo_woo/points', cookie)
  // Of 60 points, 50 paid for the 5 AED discount. The order earns 205, one for each whole AED of
  // 205.80, so 215 remain.
  expect(points.body.points).toBe(60 - 50 + 205)
})

test('gives no points for an order that waits for its money', async () => {
  const { send, ask, signIn } = openShop()
  const cookie = await signIn('ann')
  // Differs from the cash order above in its way to pay: a bank transfer is still outstanding, so
  // the balance stays at 60.
  const unpaid = { ...cart, shipping_lines: courier, payment_method: 'bacs' }
  const { body } = await send('plumo_order/create', unpaid, cookie)
  await send('plumo_woo/points', { order_id: body.id }, cookie, 'PATCH')
  expect((await ask('api/plumo_woo/points', cookie)).body.points).toBe(60)
})

test.each<[string, object, string]>([
  ['nothing', { line_items: [] }, 'Cannot create order from empty cart.'],
  ['what it doesn’t have', { line_items: [{ product_id: 99, quantity: 1 }] }, 'cannot be added to the cart'],
  ['a product that is sold out', { line_items: [{ product_id: 13, quantity: 1 }] }, '"Vase" is not in stock'],
  ['more than there is', { line_items: [{ ...chair, quantity: 2 }, chair] }, '(2 available)'],
  ['less than the least', { line_items: [{ product_id: 14, quantity: 9 }] }, 'minimum allowed quantity'],
  ['no variation', { line_items: [{ ...shirt, variation_id: undefined }] }, 'choose product options'],
  ['an open size', { line_items: [{ ...shirt, meta_data: [] }] }, 'Size is a required field'],
  [
    'a strange size',
    { line_items: [{ ...shirt, meta_data: [{ key: 'attribute_pa_size', value: 'xl' }] }] },
    'Size',
  ],
  [
    'an unknown extra',
    { line_items: [{ ...chair, meta_data: [{ key: 'attribute_null', value: 'm' }] }] },
    'null',
  ],
  ['no way to ship', { shipping_lines: [] }, 'No shipping method has been selected'],
  ['another store’s parcel', { shipping_lines: [{ method_id: 'flat_rate:1' }] }, 'No shipping method'],
  ['half an address', { billing: { ...billing, phone: '' } }, 'Billing Phone is a required field'],
  ['a strange way to pay', { payment_method: 'shells' }, 'Invalid payment method.'],
  [
    'an unknown coupon',
    { coupon_lines: [{ code: 'free' }] },
    'Coupon "free" cannot be applied because it does not exist.',
  ],
  ['more points than there are', { fee_lines: [{ total: '-6.1' }] }, "don't have enough points"],
  ['the name of somebody else', { customer_id: '3' }, 'not allowed to create'],
])('refuses an order with %s', async (_, change, message) => {
  const { send, shop, signIn } = openShop()
  // The change is spread last, so it replaces whole fields of the valid order.
  const order = { ...cart, shipping_lines: courier, ...change }
  const { status, body } = await send('plumo_order/create', order, await signIn('ann'))
  expect(body).toEqual({
    code: expect.any(String),
    message: expect.stringContaining(message),
    data: expect.any(Object),
  })
  // The status in the body must agree with that of the response.
  expect(status).toBe(body.data.status)
  // A refusal must leave no order behind.
  expect(shop.memory.orders.size).toBe(0)
})

test('lets only the owner change an order, and takes back a cancelled one', async () => {
  const { send, get, signIn } = openShop()
  const [ann, bob] = [await signIn('ann'), await signIn('bob')]
  const order = { ...cart, shipping_lines: courier, coupon_lines: [{ code: 'tenth' }] }
  // Takes both chairs in stock, so that the stock shows whether cancelling puts them back. The tea
  // comes from another vendor and brings the second shipping line.
  const tea1 = { ...order, line_items: [{ ...chair, quantity: 2 }, tea] }
  const { body } = await send(
    'plumo_order/create',
    { ...tea1, shipping_lines: [...courier, { method_id: 'flat_rate:1:3' }] },
    ann,
  )
  const stock = async () => (await get('v2/products/12')).body.stock_quantity
  // Without a cookie the request comes from nobody, which must give 401; a signed-in stranger gets
  // 403.
  const change = (status: string, cookie?: string) =>
    send(`plumo_order/update/${body.id}`, { status }, cookie, 'PUT')

  expect(await stock()).toBe(0)
  // The refused attempts come first, while the order can still be cancelled; afterwards they could
  // fail for its status alone. Even the owner may not mark it completed.
  expect((await change('cancelled')).status).toBe(401)
  expect((await change('cancelled', 'ann|1|x|y')).body.message).toBe('Invalid cookie')
  expect((await change('cancelled', bob)).status).toBe(403)
  expect((await change('completed', ann)).status).toBe(400)
  expect((await change('cancelled', ann)).body.status).toBe('cancelled')
  expect(await stock()).toBe(2)
  // Once cancelled, the order can't be turned into a refunded one by its owner.
  expect((await change('refunded', ann)).status).toBe(400)
  // The coupon can be used again.
  expect((await send('plumo_woo/coupon', { ...tea1, coupon_code: 'tenth' }, ann)).status).toBe(200)
})
