import { describe, expect, it } from 'vitest'
import fixtures from './fixtures/products.json'
import { Product } from './Product'
import { ProductVariation } from './ProductVariation'
import { Store } from './Store'

describe('a product of the shop', () => {
  it.each([
    ['simple', { price: 18, regularPrice: 20, onSale: true, inStock: true, categoryId: '19' }],
    ['variable', { price: 15, onSale: false, averageRating: 4, ratingCount: 3 }],
    ['grouped', { groupedProducts: ['12', '13', '14'], onSale: false }],
    ['external', { affiliateUrl: 'http://shop.example/product/pennant/', inStock: true }],
    ['downloadable', { isDownloadable: true }],
    ['backordered', { inStock: true, backordersAllowed: true, manageStock: true, stockQuantity: 0 }],
    ['soldOut', { inStock: false, backOrdered: false, stockQuantity: undefined }],
    ['counted', { inStock: true, stockQuantity: 11, imageFeature: expect.stringContaining('cap') }],
  ] as const)('of kind %s reads the same in both API versions', (kind, fields) => {
    const product = Product.fromJson(fixtures.v2[kind])
    expect(product).toMatchObject(fields)
    expect(Product.fromJson(fixtures.v3[kind])).toEqual(product)
  })

  it('has variations that read the same in both API versions', () => {
    const second = ProductVariation.fromJson({ id: 4, in_stock: false })
    expect(second).toEqual(ProductVariation.fromJson({ id: '4', stock_status: 'outofstock' }))
    expect(second).not.toEqual(ProductVariation.fromJson({ id: 4 }))
  })

  it('can be chosen by its attributes when only the plain API describes them', () => {
    const { attributes } = Product.fromJson(fixtures.v2.variable)
    expect(attributes.map(({ name, options }) => [name, options.length])).toEqual([
      ['Color', 3],
      ['Size', 3],
    ])
  })
})

/** With everything that the shop's plugins add. */
const rich = {
  ...fixtures.v2.simple,
  date_on_sale_to: '2026-12-24T00:00:00',
  date_on_sale_to_gmt: '2026-12-24T05:00:00',
  name: 'Gifts &amp; More<br> <sup>&#174;</sup> 3 < 5',
  attributes: [{ id: 0, name: 'Engraving', visible: true, options: ['None', 'Initials'] }],
  attributesData: [
    {
      id: 1,
      name: 'pa_color',
      label: 'Color',
      variation: true,
      options: [{ slug: 'red', name: 'Red &amp; Gold' }],
    },
    { id: 0, name: 'engraving', label: 'engraving', variation: true, options: [] },
    { id: 3, name: 'pa_brand', label: 'Brand', variation: false, options: [{ slug: 'x', name: 'X' }] },
  ],
  meta_data: [
    { key: '_woofv_video_embed', value: { url: 'https://video.example/1' } },
    { key: '_minmax_product_min_quantity', value: '2' },
    { key: '_minmax_product_max_quantity', value: '0' },
    {
      key: '_product_addons',
      value: [
        {
          name: 'Wrapping',
          type: 'checkbox',
          required: 1,
          options: [
            { label: 'Paper', price: '2.5', default: '1' },
            { label: 'Box', price: '', default: '0' },
          ],
        },
      ],
    },
  ],
}

describe('what the plugins of the shop add', () => {
  const product = Product.fromJson(rich)

  it('is read with the product', () => {
    expect(product.name).toBe('Gifts & More ® 3 < 5')
    expect(product.videoUrl).toBe('https://video.example/1')
    expect([product.minQuantity, product.maxQuantity]).toEqual([2, undefined])
    expect(
      product.attributes.map(({ cleanSlug, options }) => [cleanSlug, options.map((o) => o.name)]),
    ).toEqual([
      ['color', ['Red & Gold']],
      ['engraving', ['None', 'Initials']],
    ])
    expect(product.attributes[0]?.options).toMatchObject([{ slug: 'red', name: 'Red & Gold' }])
    expect(product.addOns[0]).toMatchObject({
      required: true,
      defaultOptions: { Paper: { parent: 'Wrapping', price: 2.5 } },
    })
  })

  it('survives on the device with the product, its store and the chosen extras', () => {
    product.store = new Store({ id: '7', name: 'Nora’s', rating: 4.5 })
    product.addonsOptions = product.addOns.flatMap(({ options }) => options)
    const restored = Product.fromLocalJson(JSON.parse(JSON.stringify(product.toJson())))
    expect(restored.toJson()).toEqual(product.toJson())
    expect(restored.attributes).toEqual(product.attributes)
    expect(restored.store).toEqual(product.store)
    expect(restored.dateOnSaleTo).toEqual(new Date('2026-12-24T05:00:00Z'))
    expect([restored.minQuantity, restored.manageStock]).toEqual([2, false])
  })
})

it('sells one at a time where the shop says so, whatever its other limits are', () => {
  expect(Product.fromJson({ ...rich, sold_individually: true }).maxQuantity).toBe(1)
})

/** A price as WooCommerce writes it. */
const amount = (text: string) =>
  `<span class="woocommerce-Price-amount amount"><bdi><span class="symbol">&#36;</span>${text}</bdi></span>`

it.each([
  ['as it is kept', '89', amount('89.00'), 0],
  ['with 8 %', '89', amount('96.12'), 0.08],
  ['with 7.7 %', '3.9', amount('4.20'), 0.077],
  ['in a range', '24', `${amount('25.92')} <span>&ndash;</span> ${amount('48.60')}`, 0.08],
  ['in a sale', '7.25', `<del>${amount('10.26')}</del> <ins>${amount('7.83')}</ins>`, 0.08],
  ['in thousands', '1000', amount('1.200'), 0.2],
  ['in whole forints', '1350', amount('1,715'), 0.27],
  ['with three decimals', '7.25', amount('7,830'), 0.08],
  ['without all its decimals', '0.0375', amount('0.04'), 0],
  ['with half a percent', '40', amount('41.00'), 0.025],
  ['without them, for companies', '16', amount('14.81'), 1 / 1.08 - 1],
  ['not at all', '', '', 0],
])('knows which taxes shoppers see in a price that is shown %s', (_, price, price_html, shownTax) => {
  expect(Product.fromJson({ id: 1, price, price_html }).shownTax).toBe(shownTax)
})

it.each([
  ['one price', amount('89.00'), false],
  ['a range', `${amount('24.00')} <span>&ndash;</span> ${amount('48.60')}`, true],
  ['a sale', `<del>${amount('10.26')}</del> <ins>${amount('7.83')}</ins>`, false],
  [
    'a price with and without taxes',
    `${amount('96.12')} <small class="woocommerce-price-suffix">(${amount('89.00')})</small>`,
    false,
  ],
])('tells whether the price depends on the choice: %s', (_, price_html, hasPriceRange) => {
  expect(Product.fromJson({ id: 1, price: '24', price_html }).hasPriceRange).toBe(hasPriceRange)
})

it.each([
  ['incl. VAT, plus <a href="/shipping">shipping</a>', 'incl. VAT, plus <a href="/shipping">shipping</a>'],
  [`(${amount('89.00')} excl. VAT)`, undefined],
])('says behind the price what the shop says: %s', (suffix, priceNote) => {
  const price_html = `${amount('96.12')} <small class="woocommerce-price-suffix">${suffix}</small>`
  expect(Product.fromJson({ id: 1, price: '89', price_html }).priceNote).toBe(priceNote)
})

it.each([
  ['1,319.00', '1,055.20', '1055.2', 1319],
  ['1.319.000', '1.055.200', '1055200', 1_319_000],
])('knows what a product with variations cost before its sale: %s', (before, now, price, regularPrice) => {
  const written = (amount: string) => `<span><bdi>${amount}&nbsp;AED</bdi></span>`
  const price_html = `<del aria-hidden="true">${written(before)}</del> <ins>${written(now)}</ins>`
  const product = Product.fromJson({ id: 1, type: 'variable', price, on_sale: true, price_html })
  expect(product.regularPrice).toBe(regularPrice)
})

const plain = { ...fixtures.v2.counted, average_rating: '4.50' }

it.each([
  ['name', 5, ['name']],
  ['price', {}, ['price', 'onSale']],
  ['price', 'free', ['price', 'onSale']],
  ['stock_quantity', 'many', ['stockQuantity']],
  ['in_stock', 'perhaps', []],
  ['average_rating', null, ['averageRating']],
  ['images', 'cap.png', ['images', 'imageFeature']],
  ['images', [null, 7, { src: null }], ['images', 'imageFeature']],
  ['images', [{ id: 0, src: 'https://shop.example/placeholder.png' }], ['images', 'imageFeature']],
  ['categories', {}, ['categories', 'categoryId']],
  ['tags', [null], ['tags']],
  ['attributesData', [null, 'x', { variation: true }], ['attributes']],
  ['meta_data', [null, { key: '_product_addons', value: 'x' }], []],
])('a broken "%s" (%j) costs that field alone', (key, value, lost) => {
  const whole = new Map<string, unknown>(Object.entries(Product.fromJson(plain)))
  const broken = Object.entries(Product.fromJson({ ...plain, [key]: value }))
  const changed = broken.filter(([name, read]) => !isSame(read, whole.get(name))).map(([name]) => name)
  expect(changed.toSorted()).toEqual(lost.toSorted())
})

function isSame(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other)
}

it.each([undefined, null, 'Not found', 404, []])('reads %j as a product without anything', (json) => {
  expect(Product.fromJson(json)).toMatchObject({ id: '', name: '', images: [] })
})
