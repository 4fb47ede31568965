import { expect, test } from 'vitest'
import { saleState, type Stock } from './saleState'

const shoe: Stock = { price: 20, inStock: true, stockQuantity: 10, totalSales: 40 }

test.each([
  ['most of it sold', shoe, undefined, 0.8, 'almostSoldOut'],
  ['little sold', { ...shoe, stockQuantity: 90, totalSales: 10 }, undefined, 0.1, 'sold'],
  ['in stock with nothing left', { ...shoe, stockQuantity: 0 }, undefined, 1, 'outOfStock'],
  ['on backorder', { ...shoe, stockQuantity: -3, backordersAllowed: true }, undefined, 0.9, 'sold'],
  ['marked as sold out', { ...shoe, inStock: false, stockQuantity: 90 }, undefined, 40 / 130, 'outOfStock'],
  ['a stock that nobody counts', { ...shoe, stockQuantity: undefined }, undefined, 0.9, 'sold'],
  ['a variation with its own stock', shoe, { stockQuantity: 360, inStock: true }, 0.1, 'sold'],
  ['a variation that is sold out', shoe, { inStock: false }, 0.8, 'outOfStock'],
  ['nothing sold, nothing there', { ...shoe, stockQuantity: 0, totalSales: 0 }, undefined, 0, 'outOfStock'],
  ['more sold than there was', { ...shoe, stockQuantity: -10 }, undefined, 1, 'almostSoldOut'],
])('%s', (_, product, variation, sold, text) => {
  expect(saleState(product, variation)).toEqual({ sold, text })
})

test.each([undefined, 0])('a product with the price %s has no bar', (price) => {
  expect(saleState({ ...shoe, price })).toBeUndefined()
})
