import { expect, test } from 'vitest'
import { loadLocale } from '@/messages/locale'
import { Product } from '@/entities/Product'
import { shownPrice } from './shownPrice'

const reader = { currencyCode: 'AED', currencyRate: {} }
const sale = { price: 80, regularPrice: 100, salePrice: 80, onSale: true }

test.each<[string, Partial<Product>, ReturnType<typeof shownPrice>]>([
  ['on sale', sale, { price: '80 AED', regular: '100 AED', percent: 20, badge: '-20%' }],
  [
    'cut off, not rounded',
    { ...sale, salePrice: 66.5 },
    { price: '67 AED', regular: '100 AED', percent: 33, badge: '-33%' },
  ],
  [
    'less than one',
    { ...sale, salePrice: 99.5 },
    { price: '100 AED', regular: '100 AED', percent: 0, badge: '0%' },
  ],
  [
    'within the same whole amount',
    { price: 1.04, regularPrice: 1.49, salePrice: 1.04, onSale: true },
    { price: '1 AED', regular: '1 AED', percent: 30, badge: '-30%' },
  ],
  [
    'less than one, within the same whole amount',
    { price: 100.2, regularPrice: 100.4, salePrice: 100.2, onSale: true },
    { price: '100 AED' },
  ],
  ['only planned', { ...sale, price: 100, onSale: false }, { price: '100 AED' }],
  ['no sale price', { price: 100, regularPrice: 100, salePrice: undefined }, { price: '100 AED' }],
  ['no regular price', { ...sale, regularPrice: 0.0 }, { price: '80 AED' }],
  [
    'a variable one, on sale in part',
    { type: 'variable', price: 60, onSale: true },
    { price: '60 AED', badge: 'On Sale' },
  ],
  [
    'a variable one, at several prices',
    { type: 'variable', price: 60, hasPriceRange: true },
    { price: 'From 60 AED' },
  ],
  [
    'a variable one, all at one price',
    { type: 'variable', price: 60, regularPrice: 80, onSale: true },
    { price: '60 AED', regular: '80 AED', percent: 25, badge: '-25%' },
  ],
  ['a group', { ...sale, type: 'grouped' }, { price: 'From 80 AED', percent: 20, badge: '-20%' }],
  ['without a price', {}, { price: '' }],
])('%s', (_, product, shown) => {
  expect(shownPrice(new Product(product), reader)).toEqual(shown)
})

test('in Arabic the price of a group keeps its sign beside the number', async () => {
  const group = Product.fromJson({ type: 'grouped', price: '80' })
  const shopper = { currencyCode: 'AED', currencyRate: {} }
  await loadLocale('ar')
  expect(shownPrice(group, shopper).price).toMatch(/^\S+ \u206780 AED\u2069$/)
  await loadLocale('en')
})
