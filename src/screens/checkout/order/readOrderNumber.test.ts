import { expect, test } from 'vitest'
import { serverSettings } from '@/common/config'
import { readOrderNumber } from './readOrderNumber'

test.each([
  ['checkout/order-received/1234/?key=wc_order_1', '1234'],
  ['checkout/order-received/1234?key=wc_order_1', '1234'],
  ['de/kasse/order-received/1234', '1234'],
  ['checkout/order-received/', '0'],
  ['checkout/success?id=7', '0'],
  ['thank_you', '0'],
  ['checkout/pay/1234/?declined', undefined],
  ['checkout/bezahlen/1234/?key=wc_order_1', undefined],
  ['checkout/?order=1234&key=wc_order_1', undefined],
  ['product/thank_you_card/', undefined],
  ['checkout/pay/1234/?back=/checkout/order-received/1234/', undefined],
])('the order of %s is %s', (path, number) => {
  expect(readOrderNumber(new URL(path, serverSettings.url).href)).toBe(number)
})

test("a page of somebody else confirms none of the shop's orders", () => {
  expect(readOrderNumber('https://bank.example/checkout/order-received/1234/')).toBeUndefined()
})
