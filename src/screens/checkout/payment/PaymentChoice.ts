import { makeAutoObservable } from 'mobx'
import type { PaymentMethod } from '@/entities/PaymentMethod'
import type { CartModel } from '@/models/cart/CartModel'
import { PaymentMethodModel } from './PaymentMethodModel'

/** How the order can be paid, and how it will be: the first way, until the shopper picks another. */
export class PaymentChoice {
  readonly offers = new PaymentMethodModel()
  #cart: CartModel

  constructor(cart: CartModel) {
    this.#cart = cart
    makeAutoObservable(this, { offers: false }, { autoBind: true })
  }

  /** Absent until the shop has told them. */
  get methods(): readonly PaymentMethod[] | undefined {
    return this.offers.paymentMethods?.filter(({ enabled }) => enabled)
  }

  get chosen(): PaymentMethod | undefined {
    return this.methods?.find(({ id }) => id === this.#cart.paymentMethod?.id)
  }

  async load(): Promise<void> {
    await this.offers.getPaymentMethods({ cartModel: this.#cart })
    this.#choose()
  }

  /** The list stays until the shop has said what is on offer by now. */
  async refresh(): Promise<void> {
    await this.offers.loaded.reload()
    this.#choose()
  }

  pick(methodId: string): void {
    const method = this.methods?.find(({ id }) => id === methodId)
    if (method) this.#cart.setPaymentMethod(method)
  }

  #choose(): void {
    const method = this.chosen ?? this.methods?.[0]
    if (method) this.#cart.setPaymentMethod(method)
  }
}
