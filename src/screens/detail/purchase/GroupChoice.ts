import { makeAutoObservable, observableRef } from 'mobx'
import type { Product } from '@/entities/Product'
import type { CartModel } from '@/models/cart/CartModel'
import type { CartChoice } from '@/models/cart/CartPlatform'
import { shownLineTotal } from '@/models/cart/totals'
import { ProductModel } from '@/models/ProductModel'
import { isReadyForCart } from '@/widgets/product/isReadyForCart'
import { allowedQuantities } from './allowedQuantities'
import type { Offer } from './offer'

type Context = ConstructorParameters<typeof ProductModel>[0] & { cart: CartModel }

/** How many of each part of a grouped product the shopper takes. */
export class GroupChoice {
  private wanted: Readonly<Record<string, number>> = {}

  #products: ProductModel
  #cart: CartModel

  constructor(context: Context) {
    this.#products = new ProductModel(context)
    this.#cart = context.cart
    makeAutoObservable<this, 'wanted'>(this, { wanted: observableRef }, { autoBind: true })
  }

  /** The parts as the shop sends them, and why it didn't. */
  get loaded() {
    return this.#products.groupedProducts
  }

  get priceRange() {
    return this.#products.detailPriceRange
  }

  get parts(): readonly Product[] {
    return this.loaded.value ?? []
  }

  /** Until the parts are known, some can be put into the cart from here, as mostly. */
  get offer(): Offer {
    const { value: parts } = this.loaded
    if (!parts || parts.some(isReadyForCart)) return 'parts'
    return parts.some(({ inStock }) => inStock) ? 'pages' : 'outOfStock'
  }

  load(group: Product): Promise<void> {
    return this.#products.fetchGroupedProducts(group)
  }

  /** How many the cart would still take. None of a part with choices of its own, which are made on its page. */
  mostOf(part: Product): number {
    if (!isReadyForCart(part)) return 0
    const refuse = (quantity: number) => this.#cart.getQuantityRefusal(choiceOf(part, quantity))
    return allowedQuantities(refuse).at(-1) ?? 0
  }

  quantityOf(part: Product): number {
    return Math.min(this.wanted[part.id] ?? 0, this.mostOf(part))
  }

  change(part: Product, quantity: number): void {
    this.wanted = { ...this.wanted, [part.id]: quantity }
  }

  /** What goes into the cart, part by part. */
  get additions(): readonly CartChoice[] {
    const all = this.parts.map((part) => choiceOf(part, this.quantityOf(part)))
    return all.filter(({ quantity }) => quantity > 0)
  }

  get total(): number {
    return this.additions.reduce((sum, line) => sum + shownLineTotal(line), 0)
  }
}

function choiceOf(product: Product, quantity: number): CartChoice {
  return { product, quantity, options: {}, addons: [] }
}
