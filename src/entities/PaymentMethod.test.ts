import { expect, it } from 'vitest'
import { PaymentMethod } from './PaymentMethod'

it.each([
  [{ title: 'Credit &amp; debit card', method_title: 'Stripe' }, { title: 'Credit & debit card' }],
  [{ title: ' ', method_title: 'Bank transfer' }, { title: 'Bank transfer' }],
  [
    { description: '<p>Test mode.</p><p>See <a href="https://bank.example">the cards</a>.</p>' },
    { description: 'Test mode. See the cards.' },
  ],
])('reads the way to pay %j as plain text', (json, fields) => {
  expect(PaymentMethod.fromJson(json)).toMatchObject(fields)
})
