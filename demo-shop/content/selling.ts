import type { PaymentMethod, ShippingZone, TaxRate } from './types.ts'

export const shippingZones: ShippingZone[] = [
  {
    id: 1,
    name: 'United Arab Emirates',
    countries: ['AE'],
    methods: [
      { id: 1, method: 'flat_rate', title: 'Standard delivery', cost: 15 },
      { id: 2, method: 'flat_rate', title: 'Same-day delivery', cost: 35, costPerItem: 3 },
      { id: 3, method: 'free_shipping', title: 'Free delivery', cost: 0, minimum: 300 },
      { id: 4, method: 'local_pickup', title: 'Pick up at the harbour store', cost: 0 },
    ],
  },
  {
    id: 2,
    name: 'Asia and the Gulf',
    countries: ['BH', 'IN', 'JP', 'KR', 'KW', 'MY', 'OM', 'PH', 'QA', 'SA', 'SG', 'TH', 'VN'],
    methods: [
      { id: 5, method: 'flat_rate', title: 'Standard delivery', cost: 30, costPerItem: 2 },
      { id: 6, method: 'flat_rate', title: 'Express delivery', cost: 75, costPerItem: 5 },
    ],
  },
  {
    id: 0,
    name: 'Everywhere else',
    countries: [],
    methods: [{ id: 7, method: 'flat_rate', title: 'International delivery', cost: 60, costPerItem: 4 }],
  },
]

export const taxRates: TaxRate[] = [
  { id: 1, country: 'AE', name: 'VAT', rate: 5, onShipping: true },
  { id: 2, country: 'VN', name: 'VAT', rate: 8, onShipping: false },
  { id: 3, country: 'DE', name: 'VAT', rate: 19, onShipping: true },
  { id: 4, country: 'US', state: 'CA', name: 'Sales tax', rate: 7.25, onShipping: false },
]

export const paymentMethods: PaymentMethod[] = [
  {
    id: 'cod',
    title: 'Cash on delivery',
    description: 'Pay with cash when your parcel arrives.',
    methodTitle: 'Cash on delivery',
  },
  {
    id: 'stripe',
    title: 'Credit card',
    description: 'Pay with your credit or debit card.',
    methodTitle: 'Stripe',
  },
  {
    id: 'paypal',
    title: 'PayPal',
    description: 'Pay with your PayPal account, or with a card if you have none.',
    methodTitle: 'PayPal',
  },
  {
    id: 'razorpay',
    title: 'Razorpay',
    description: 'Pay by card, net banking or UPI.',
    methodTitle: 'Razorpay',
  },
  { id: 'tap', title: 'Tap', description: 'Pay by card, KNET, mada or Benefit.', methodTitle: 'Tap' },
  {
    id: 'bacs',
    title: 'Bank transfer',
    description: 'Use your order number as the reference.<br>We ship when your payment has arrived.',
    methodTitle: 'Direct bank transfer',
  },
]

/** What one unit of the shop's currency is worth. */
export const currencyRates: Record<string, number> = {
  AED: 1,
  USD: 0.2723,
  EUR: 0.2511,
  GBP: 0.2146,
  VND: 6890,
}
