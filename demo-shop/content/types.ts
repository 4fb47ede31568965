/**
 * What the shop sells, in the short form in which it is written down. The server turns it into replies.
 * Prices are in the shop's currency. A picture is a path on the shop's own address: `drawPicture` draws it.
 */

import type { Position } from '../../src/common/readPosition.ts'

export interface Shop {
  name: string
  tagline: string
  email: string
  phone: string
  currency: string
  timeZone: string
  address: Address
}

export interface Address {
  firstName: string
  lastName: string
  company?: string
  street: string
  street2?: string
  city: string
  state: string
  postcode: string
  country: string
  email?: string
  phone?: string
}

export interface Category {
  id: number
  slug: string
  /** Plain text, as everywhere here: "Home & Living". The server escapes it where WooCommerce does. */
  name: string
  parent?: number
  description: string
  picture: string
}

export interface Tag {
  id: number
  slug: string
  name: string
  description?: string
}

/** An attribute of the whole shop. `pa_color-image` shows the pictures of its terms as swatches. */
export interface Attribute {
  id: number
  slug: string
  name: string
  terms: Term[]
}

export interface Term {
  id: number
  slug: string
  name: string
  /** The swatch picture of `pa_color-image`, or a few words. */
  description?: string
}

/** Undefined: in stock, not counted. A number: counted. */
export type Stock = number | 'sold out' | 'backorder' | undefined

export interface Sale {
  price: number
  /** In the future: a planned sale, which must not count yet. */
  from?: Date
  to?: Date
}

export interface ProductBase {
  id: number
  slug: string
  sku: string
  name: string
  /** HTML. */
  summary: string
  /** HTML. */
  description: string
  /** The innermost category first. */
  categories: number[]
  tags: number[]
  /** The store that sells it; undefined: the shop itself. */
  vendor?: number
  created: Date
  featured: boolean
  sold: number
  /** The first one is the main picture; may be empty. */
  pictures: string[]
  video?: string
  /** Shop attributes of this product, with the slugs of their terms. */
  attributes: ProductAttribute[]
  /** Facts that only this product has: "Material": "Solid oak". */
  details: Record<string, string>
  addOns: AddOnGroup[]
  minQuantity?: number
  maxQuantity?: number
  /** Where the shop shows it; everywhere unless said. */
  visibility?: Visibility
  /** In kilograms. */
  weight?: number
}

export interface ProductAttribute {
  /** Slug of the shop attribute. */
  attribute: string
  terms: string[]
  /** Whether one chooses by it, or only reads it. */
  variation: boolean
}

interface Priced {
  price: number
  sale?: Sale
  stock: Stock
}

export interface SimpleProduct extends ProductBase, Priced {
  type: 'simple'
  /** Files of a downloadable product. */
  downloads?: { name: string; file: string }[]
}

export interface VariableProduct extends ProductBase {
  type: 'variable'
  variations: Variation[]
  /** Term slugs by attribute slug. */
  defaults: Record<string, string>
}

export interface Variation extends Priced {
  id: number
  sku: string
  /** Term slugs by attribute slug. An attribute that is absent fits every term ("any"). */
  options: Record<string, string>
  picture?: string
}

export interface GroupedProduct extends ProductBase {
  type: 'grouped'
  children: number[]
}

interface ExternalProduct extends ProductBase, Priced {
  type: 'external'
  url: string
  button: string
}

export interface BookingProduct extends ProductBase, Priced {
  type: 'booking'
  booking: Booking
}

/** `price` is the cost of one unit; `baseCost` comes once on top. */
export interface Booking {
  duration: number
  unit: 'hour' | 'day' | 'month'
  minDuration: number
  maxDuration: number
  earliest: { value: number; unit: 'day' | 'month' | 'year' }
  latest: { value: number; unit: 'day' | 'month' | 'year' }
  baseCost: number
}

export type Product = SimpleProduct | VariableProduct | GroupedProduct | ExternalProduct | BookingProduct

export interface AddOnGroup {
  name: string
  description: string
  type: 'multiple_choice' | 'checkbox' | 'custom_textarea'
  required: boolean
  options: { label: string; price: number; default: boolean }[]
  /** Paid for each piece, unless it is paid once for all of them, or per cent of the price. */
  priceType?: 'flat_fee' | 'percentage_based'
}

export interface Review {
  id: number
  product: number
  author: string
  email: string
  rating: number
  text: string
  date: Date
  verified: boolean
}

/** A vendor's store. Its id is the id of the account that owns it. */
export interface Store {
  id: number
  slug: string
  name: string
  about: string
  address: Address
  location: Position
  banner: string
  logo: string
  social: Record<string, string>
  featured: boolean
  registered: Date
}

export interface Author {
  id: number
  name: string
  about: string
  picture: string
}

export interface Post {
  id: number
  slug: string
  /** HTML, as an editor of the blog saves it. */
  title: string
  excerpt: string
  content: string
  date: Date
  author?: number
  categories: number[]
  tags: number[]
  picture?: string
}

export interface BlogTerm {
  id: number
  slug: string
  name: string
  description: string
}

export interface Page {
  id: number
  slug: string
  title: string
  content: string
  date: Date
}

export interface Coupon {
  id: number
  code: string
  description: string
  type: 'percent' | 'fixed_cart' | 'fixed_product'
  amount: number
  expires?: Date
  minimum?: number
  maximum?: number
  products?: number[]
  excludedProducts?: number[]
  categories?: number[]
  excludedCategories?: number[]
  emails?: string[]
  excludeSaleItems?: boolean
  individualUse?: boolean
  freeShipping?: boolean
  usageLimit?: number
  usageLimitPerUser?: number
  usageCount: number
  /** Ids of customers, or e-mail addresses of guests. */
  usedBy: string[]
}

export interface Customer {
  id: number
  username: string
  password: string
  email: string
  firstName: string
  lastName: string
  role: 'administrator' | 'customer' | 'seller'
  picture: string
  registered: Date
  billing?: Address
  shipping?: Address
  points: PointsEvent[]
}

/** The balance is the sum of the events. */
interface PointsEvent {
  id: number
  date: Date
  description: string
  points: number
  order?: number
}

export interface Order {
  id: number
  customer: number
  status: 'pending' | 'processing' | 'on-hold' | 'completed' | 'cancelled' | 'refunded' | 'failed'
  created: Date
  lines: OrderLine[]
  /** The `method` of a shipping method. */
  shipping: string
  shippingCost: number
  /** The id of a payment method. */
  payment: string
  coupon?: string
  note?: string
  notes: { date: Date; text: string; forCustomer: boolean }[]
  tracking?: { number: string; carrier: string }
}

export interface OrderLine {
  product: number
  variation?: number
  quantity: number
  /** What one piece cost then. */
  price: number
  /** The chosen options, as the shopper reads them: "Size": "M". */
  options?: Record<string, string>
}

export interface ShippingZone {
  id: number
  name: string
  /** Country codes; empty: everywhere else. */
  countries: string[]
  methods: ShippingMethod[]
}

export interface ShippingMethod {
  id: number
  method: 'flat_rate' | 'free_shipping' | 'local_pickup'
  title: string
  cost: number
  /** Added for each piece after the first. */
  costPerItem?: number
  /** The order must come to this much. */
  minimum?: number
}

export interface TaxRate {
  id: number
  country: string
  state?: string
  name: string
  /** Percent. */
  rate: number
  onShipping: boolean
}

export interface PaymentMethod {
  id: string
  title: string
  /** HTML. */
  description: string
  /** What the method is called in the shop's settings. */
  methodTitle: string
}

export interface Country {
  code: string
  name: string
  states: { code: string; name: string }[]
}

export interface Catalogue {
  shop: Shop
  categories: Category[]
  tags: Tag[]
  attributes: Attribute[]
  products: Product[]
  reviews: Review[]
  stores: Store[]
  posts: Post[]
  authors: Author[]
  blogCategories: BlogTerm[]
  blogTags: BlogTerm[]
  pages: Page[]
  coupons: Coupon[]
  customers: Customer[]
  orders: Order[]
  shippingZones: ShippingZone[]
  taxRates: TaxRate[]
  paymentMethods: PaymentMethod[]
  countries: Country[]
  /** What one unit of the shop's currency is worth, by currency code. */
  currencyRates: Record<string, number>
}

/** "search": only there. */
export type Visibility = 'catalog' | 'search' | 'hidden'
