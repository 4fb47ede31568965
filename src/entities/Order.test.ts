import { describe, expect, it } from 'vitest'
import { Order } from './Order'

/** One line as a real shop sends it, one with what the companion plugin adds. */
const json = {
  id: 76,
  number: '76',
  status: 'processing',
  date_created: '2026-12-13T13:11:37',
  date_created_gmt: '2026-12-13T18:11:37',
  total: '50.40',
  payment_method_title: 'Cash on delivery',
  shipping_lines: [{ method_title: 'Free shipping' }],
  billing: { first_name: 'Alex', phone: '555-0100', postcode: 90210 },
  line_items: [
    {
      product_id: 10,
      name: 'Salt &amp; Pepper',
      quantity: 2,
      total: '36.00',
      image: { id: '46', src: 'https://a/line.png' },
      meta_data: [
        { key: 'pa_color', value: 'red', display_value: 'Red' },
        { key: 'Gift', value: 'Paper' },
        { key: 'Backordered', value: '2', display_key: 'On backorder', display_value: '2' },
        { key: 'pa_size', value: '44' },
        { key: '_reduced_stock', value: '2' },
        { key: 'coupon', value: {} },
      ],
    },
    {
      product_id: 16,
      quantity: '3',
      featured_image: 'https://a/old.png',
      product_data: { images: [{ src: 'https://a/new.png' }] },
    },
  ],
}

describe('an order of the shop', () => {
  const order = Order.fromJson(json)

  it('is read with its lines', () => {
    expect(order).toMatchObject({ id: '76', total: 50.4, quantity: 5 })
    expect(order.createdAt).toEqual(new Date('2026-12-13T18:11:37Z'))
    expect(order.billing).toMatchObject({ phone: '555-0100', postcode: '90210' })
    expect(order.lineItems).toMatchObject([
      {
        name: 'Salt & Pepper',
        addonsOptions: 'Red, Paper, On backorder: 2, 44',
        featuredImage: 'https://a/line.png',
      },
      { addonsOptions: undefined, featuredImage: 'https://a/new.png' },
    ])
  })

  it('counts the taxes on its shipping to the tax of that name', () => {
    const tax_lines = [{ label: 'VAT', tax_total: '3.00', shipping_tax_total: '1.50' }]
    expect(Order.fromJson({ ...json, tax_lines }).taxes).toEqual([{ title: 'VAT', cost: 4.5 }])
  })

  it.each([
    ['AED', '50.40 AED'],
    ['KWD', 'KWD\u00a050.400'],
  ])('shows amounts in its own money: %s', (currency, shown) => {
    expect(Order.fromJson({ ...json, currency }).priceText(50.4)).toBe(shown)
  })

  it('of a guest is the same when it is read from the device', () => {
    const restored = Order.fromLocalJson(JSON.parse(JSON.stringify(order.toOrderJson())))
    expect(restored.toOrderJson()).toEqual(order.toOrderJson())
    expect([restored.createdAt, restored.quantity]).toEqual([order.createdAt, 5])
  })

  it.each(['total', 'billing', 'line_items', 'date_created_gmt', 'shipping_lines'])(
    'keeps the rest without a readable "%s"',
    (key) => {
      expect(Order.fromJson({ ...json, [key]: 'x' })).toMatchObject({ id: '76', status: 'processing' })
    },
  )
})
