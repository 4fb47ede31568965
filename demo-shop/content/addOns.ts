import type { AddOnGroup } from './types.ts'

type Prices = Record<string, number>

const options = (prices: Prices, chosen?: string) =>
  Object.entries(prices).map(([label, price]) => ({ label, price, default: label === chosen }))

/** One of several must be taken; `chosen` is taken from the start. */
export function pick(name: string, description: string, prices: Prices, chosen?: string): AddOnGroup {
  return { name, description, type: 'multiple_choice', required: true, options: options(prices, chosen) }
}

/** Any number of them, or none. */
export function tick(name: string, description: string, prices: Prices, chosen?: string): AddOnGroup {
  return { name, description, type: 'checkbox', required: false, options: options(prices, chosen) }
}

/** A text to write, one for each label. */
export function write(name: string, description: string, prices: Prices, required = false): AddOnGroup {
  return { name, description, type: 'custom_textarea', required, options: options(prices) }
}
