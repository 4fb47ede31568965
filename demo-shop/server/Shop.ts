import { randomBytes } from 'node:crypto'
import { assortments } from '../content/assortments.ts'
import type { Catalogue, Coupon, Product, Stock, Store } from '../content/index.ts'
import type { Account } from './accounts.ts'
import type { CartLine } from './cart/lines.ts'
import { CatalogueIndex } from './CatalogueIndex.ts'
import { readChanges, type Changes } from './Changes.ts'
import type { Checkout } from './checkout.ts'
import { Cloud } from './cloud/Cloud.ts'
import type { PlacedOrder } from './orders.ts'
import { seedOrder } from './seedOrder.ts'

export type Marketplace = 'dokan' | 'wcfm'

interface Session {
  customer: number
  expires: number
}

/** In seconds. */
const YEAR = 365 * 24 * 60 * 60

/** Something with a stock of its own: a simple product or a variation. */
type Stocked = { id: number; stock: Stock }

/**
 * What one shop remembers. The catalogue is shared by all shops and never changes; what happens in this one
 * is kept beside it, until the process ends.
 */
export class Shop {
  /** The shop's own goods, whatever it sells just now. */
  #own: Catalogue
  catalogue: Catalogue
  marketplace: Marketplace
  /** How the app shows to whoever visits this shop. */
  changes: Changes = readChanges({})
  readonly products = new Map<number, Product>()
  readonly customers = new Map<number, Account>()
  readonly coupons = new Map<string, Coupon>()
  readonly orders = new Map<number, PlacedOrder>()
  readonly carts = new Map<number, CartLine[]>()
  /** What shoppers have paid, in the app or on the website, and not got back. */
  readonly charges = new Map<string, number>()
  /** Logins that open a page of the website, by the code that does so once. */
  readonly websiteLogins = new Map<string, string>()
  readonly checkouts = new Map<string, Checkout>()
  /** Products that vendors have written but nobody has approved. */
  readonly drafts = new Set<number>()
  readonly cloud = new Cloud()
  /** What all pictures of a folder show in place of their drawings. */
  readonly photos = new Map<string, ArrayBuffer>()
  readonly usedNonces = new Set<string>()
  /** How far its clock is ahead, in milliseconds. */
  timeAhead = 0
  #sessions = new Map<string, Session>()
  #counted = new Map<number, number>()
  #soldHere = new Map<number, number>()
  #lastId: number

  constructor(catalogue: Catalogue, marketplace: Marketplace) {
    this.#own = catalogue
    this.catalogue = catalogue
    this.sell('shop')
    this.marketplace = marketplace
    for (const customer of catalogue.customers) {
      this.customers.set(customer.id, { ...customer, points: [...customer.points] })
      this.cloud.accounts.know(customer.email, customer.password)
      if (customer.role === 'customer') continue
      const { name } = this.index.stores.get(customer.id) ?? catalogue.shop
      this.cloud.documents.keep(`staff/${customer.email.toLowerCase()}`, { name })
    }
    for (const coupon of catalogue.coupons) {
      this.coupons.set(coupon.code.toLowerCase(), { ...coupon, usedBy: [...coupon.usedBy] })
    }
    for (const order of catalogue.orders) this.orders.set(order.id, seedOrder(this, order))
    this.#lastId = Math.max(0, ...this.index.ids, ...catalogue.orders.map(({ id }) => id))
  }

  get time(): number {
    return Date.now() + this.timeAhead
  }

  get index(): CatalogueIndex {
    return CatalogueIndex.of(this.catalogue)
  }

  /** Sells one of the `assortments` from now on, and nothing else. */
  sell(assortment: string): void {
    const chosen = Object.hasOwn(assortments, assortment) ? assortments[assortment] : undefined
    if (!chosen) throw new Error(`There is no assortment "${assortment}"`)
    this.catalogue = chosen.choose(this.#own)
    this.products.clear()
    for (const product of this.catalogue.products) this.products.set(product.id, product)
  }

  nextId(): number {
    this.#lastId += 1
    return this.#lastId
  }

  /** For a year at most, whatever is asked for. */
  signIn(customer: Account, seconds: number): string {
    const expires = Math.floor(Date.now() / 1000 + Math.min(seconds, YEAR))
    const cookie = [customer.username, expires, token(), token()].join('|')
    this.#sessions.set(cookie, { customer: customer.id, expires })
    return cookie
  }

  signOut(cookie: string): void {
    this.#sessions.delete(cookie)
  }

  customerOf(cookie: string): Account | undefined {
    const session = this.#sessions.get(cookie)
    if (!session || session.expires < Date.now() / 1000) return undefined
    return this.customers.get(session.customer)
  }

  /** Every sign-in with the old password ends, as in WordPress. */
  changePassword(customer: Account, password: string): void {
    customer.password = password
    for (const [cookie, session] of this.#sessions) {
      if (session.customer === customer.id) this.#sessions.delete(cookie)
    }
  }

  signOutAll(): void {
    this.#sessions.clear()
  }

  findCustomer(login: string): Account | undefined {
    const wanted = login.trim().toLowerCase()
    if (wanted === '') return undefined
    return [...this.customers.values()].find(
      (customer) => customer.username.toLowerCase() === wanted || customer.email.toLowerCase() === wanted,
    )
  }

  storeOf(product: Product): Store | undefined {
    return product.vendor === undefined ? undefined : this.index.stores.get(product.vendor)
  }

  stockOf(item: Stocked): Stock {
    return this.#counted.get(item.id) ?? item.stock
  }

  soldOf(product: Product): number {
    return product.sold + (this.#soldHere.get(product.id) ?? 0)
  }

  /** Somebody has counted what is left. */
  count(item: Stocked, pieces: number): void {
    this.#counted.set(item.id, pieces)
  }

  /** Takes pieces out of the shop; a negative number brings them back. */
  take(product: Product, item: Stocked, pieces: number): void {
    const stock = this.stockOf(item)
    if (typeof stock === 'number') this.#counted.set(item.id, stock - pieces)
    this.#soldHere.set(product.id, (this.#soldHere.get(product.id) ?? 0) + pieces)
  }
}

function token(): string {
  return randomBytes(32).toString('base64url')
}
