import { records, text } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { ShippingMethod } from '../../content/index.ts'
import { cents, type Cents } from '../money.ts'
import type { Shop } from '../Shop.ts'
import { subtotalOf, type CartLine } from './lines.ts'

export interface Rate {
  /** "flat_rate:1", and ":12" when the parcel comes from store 12: no two parcels share an id. */
  id: string
  method: string
  instance: number
  title: string
  cost: Cents
}

export interface Destination {
  country: string
  /** A coupon of the cart brings free shipping. */
  free: boolean
}

/** The ways to send these lines in one parcel; none when the shop doesn't deliver there. */
export function ratesFor(shop: Shop, lines: readonly CartLine[], { country, free }: Destination): Rate[] {
  const parcel = parcelOf(lines)
  const pieces = lines.reduce((sum, line) => sum + (isFile(line) ? 0 : line.quantity), 0)
  if (pieces === 0) {
    return [{ id: `none:0${parcel}`, method: 'none', instance: 0, title: 'No shipping needed', cost: 0 }]
  }
  const zones = shop.catalogue.shippingZones
  const zone =
    zones.find(({ countries }) => countries.includes(country)) ??
    (country ? zones.find(({ countries }) => countries.length === 0) : undefined)
  const subtotal = subtotalOf(lines)
  return (zone?.methods ?? [])
    .filter((method) => isOffered(method, subtotal, free))
    .map((method) => ({
      id: `${method.method}:${method.id}${parcel}`,
      method: method.method,
      instance: method.id,
      title: method.title,
      cost: cents(method.cost) + cents(method.costPerItem ?? 0) * (pieces - 1),
    }))
}

/** What the shopper chose: each line of the cart must go into exactly one parcel, but for files. */
export function chosenRates(shop: Shop, lines: readonly CartLine[], sent: unknown, to: Destination): Rate[] {
  const left = new Set(lines)
  const rates = records(sent).map((choice) => {
    const id = text(choice['method_id'])
    const stores = (id.split(':')[2] ?? '0').split('-')
    const parcel = lines.filter((line) => stores.includes(storeOf(line)))
    const rate = ratesFor(shop, parcel, to).find((one) => one.id === id)
    if (!rate || parcel.length === 0 || parcel.some((line) => !left.delete(line))) throw shippingMissing()
    return rate
  })
  if (![...left].every(isFile)) throw shippingMissing()
  return rates
}

/** The lines of each store together, in the order of the cart. */
export function parcelsOf(lines: readonly CartLine[]): CartLine[][] {
  const stores = [...new Set(lines.map(storeOf))]
  return stores.map((store) => lines.filter((line) => storeOf(line) === store))
}

function isOffered(method: ShippingMethod, subtotal: Cents, free: boolean): boolean {
  return (free && method.method === 'free_shipping') || subtotal >= cents(method.minimum ?? 0)
}

function parcelOf(lines: readonly CartLine[]): string {
  const stores = [...new Set(lines.map(storeOf))].toSorted()
  return stores.join() === '0' ? '' : `:${stores.join('-')}`
}

function storeOf({ product }: CartLine): string {
  return String(product.vendor ?? 0)
}

export function isFile({ product }: CartLine): boolean {
  return product.type === 'simple' && product.downloads !== undefined
}

export function shippingMissing(): Refusal {
  return new Refusal(
    400,
    'woocommerce_rest_missing_shipping_method',
    'No shipping method has been selected. Please double check your address, or contact us if you need any help.',
  )
}
