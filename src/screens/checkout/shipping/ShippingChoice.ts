import { compareStructural, makeAutoObservable } from 'mobx'
import type { VendorShippingMethod } from '@/entities/VendorShippingMethod'
import type { CartModel } from '@/models/cart/CartModel'
import { ShippingMethodModel } from './ShippingMethodModel'

/** How the parcels can be sent, and how they will be: the first way each, until the shopper picks another. */
export class ShippingChoice {
  readonly offers = new ShippingMethodModel()
  #cart: CartModel
  /** Ids of the picked methods, by store. They outlast offers for another address. */
  #picked = new Map<string | undefined, string>()

  constructor(cart: CartModel) {
    this.#cart = cart
    this.#remember(cart.selectedShippingMethods)
    makeAutoObservable(this, { offers: false }, { autoBind: true })
  }

  /** Nothing is on offer yet. */
  get isOpen(): boolean {
    return this.offers.loaded.isLoading && this.offers.loaded.value === undefined
  }

  /** What is on offer shows until the shop has said what it costs by now. */
  async refresh(): Promise<void> {
    await this.offers.loaded.reload()
    if (this.offers.loaded.error === undefined) this.#select()
  }

  /** Answers whether all that was picked is still on offer. */
  async load(): Promise<boolean> {
    await this.offers.getShippingMethods({ cartModel: this.#cart })
    const isKept = this.offers.list.every(({ store, shippingMethods }) => {
      const picked = this.#picked.get(store?.id)
      return picked === undefined || shippingMethods.some(({ id }) => id === picked)
    })
    this.#select()
    return isKept
  }

  pick({ store }: VendorShippingMethod, methodId: string): void {
    this.#picked.set(store?.id, methodId)
    this.#select()
  }

  #select(): void {
    const selected = this.offers.list.map(({ store, shippingMethods }) => {
      const picked = shippingMethods.find(({ id }) => id === this.#picked.get(store?.id))
      return { store, shippingMethods: picked ? [picked] : shippingMethods.slice(0, 1) }
    })
    this.#remember(selected)
    // The same choice leaves the taxes as they are.
    if (!compareStructural(selected, this.#cart.selectedShippingMethods))
      this.#cart.setSelectedMethods(selected)
  }

  #remember(selected: readonly VendorShippingMethod[]): void {
    for (const { store, shippingMethods } of selected) {
      const [method] = shippingMethods
      if (method) this.#picked.set(store?.id, method.id)
    }
  }
}
