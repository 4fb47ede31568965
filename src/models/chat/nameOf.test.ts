import { expect, test } from 'vitest'
import { nameOf } from './nameOf'

test.each([
  ['help@shop.example', 'Robin Hale', 'Lantern Quay'],
  ['ann@shop.test', 'Ann Lee', 'Ann Lee'],
  ['eve@shop.test', 'Lantern Quay', 'eve@shop.test'],
  ['eve@shop.test', ' LANTERN-QUÁY support', 'eve@shop.test'],
  ['eve@shop.test', 'L\u0430ntern Quay', 'eve@shop.test'],
  ['eve@shop.test', '\u202eyauQ nretnaL', 'eve@shop.test'],
  ['ivan@shop.test', 'Иван (Ivan)', 'Иван (Ivan)'],
  ['+15550100', '', '+15550100'],
])('%s, who says to be "%s", is called %s', (email, name, shown) => {
  expect(nameOf({ email, name })).toBe(shown)
})
