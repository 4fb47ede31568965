import { expect, test } from 'vitest'
import { cardChecks } from './cardChecks'
import { detectCCType } from './cardType'
import { applyMask, maskCardNumber, maskExpiryDate } from './masks'

test.each([
  ['visa', '4', '4111 1111'],
  ['americanExpress', '34', '3782'],
  ['discover', '6011', '622126', '622925', '644', '649', '65'],
  ['mastercard', '51', '55', '2221', '2229', '223', '26', '270', '271', '2720'],
  ['otherBrand', '', '5', '6', '6222', '622125', '622926', '2721', '273', '56', '64'],
])('knows %s by its first digits', (brand, ...numbers) => {
  expect(numbers.map(detectCCType)).toEqual(numbers.map(() => brand))
})

test.each([
  ['00/00', '1225', '12/25'],
  ['00/00', '12/25', '12/25'],
  ['00/00', '1a2', '12'],
  ['00/00', '12345', '12/34'],
  ['0000 0000', '12345', '1234 5'],
  // The blank goes with the next deletion.
  ['0000 0000', '1234 ', '1234 '],
  ['A-*', '1b?', 'b-?'],
])('the mask %s writes %s as %s', (mask, typed, written) => {
  expect(applyMask(mask, typed)).toBe(written)
})

test('writes what phones fill in as it stands on the card', () => {
  expect(['5/2031', '12/2031', '7', '1/30', '1230'].map(maskExpiryDate)).toEqual([
    '05/31',
    '12/31',
    '07',
    '01/30',
    '12/30',
  ])
  expect(maskCardNumber('378282246310005')).toBe('3782 822463 10005')
  expect(maskCardNumber('42424242424242429')).toBe('4242 4242 4242 4242')
})

test('finds what is wrong with a card before anybody is asked', () => {
  const good = { cardNumber: '4242 4242 4242 4242', expiryDate: '06/30', cvv: '123', cardHolderName: 'Ann' }
  const checks = cardChecks(new Date(2030, 5, 30))
  const wrong = (change: Partial<typeof good>) => {
    const card = { ...good, ...change }
    return (Object.keys(good) as (keyof typeof good)[]).filter((name) => checks[name]?.(card[name], card))
  }
  expect(wrong({})).toEqual([])
  expect(wrong({ cardNumber: '4242 4242 4242 4243' })).toEqual(['cardNumber'])
  expect(wrong({ cardNumber: '3782 822463 10005' })).toEqual(['cvv'])
  expect(['05/30', '13/31', '1', ''].flatMap((expiryDate) => wrong({ expiryDate }))).toHaveLength(4)
})
