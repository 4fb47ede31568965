import { makeAutoObservable, reaction } from 'mobx'
import type { CartModel } from '@/models/cart/CartModel'
import { PaymentChoice } from './payment/PaymentChoice'
import { ShippingChoice } from './shipping/ShippingChoice'
import { TaxModel } from './TaxModel'

type Basis = readonly unknown[] | undefined

interface Listener {
  /** The way to ship that was picked is no longer on offer. */
  onShippingGone: () => void
  /** The goods no longer cost what the shopper has read. */
  onNewPrice: () => void
}

/**
 * What the shop has to work out for the cart: the ways to ship it, its taxes, and the ways to pay. Each is asked for as
 * soon as it can be, mostly before the step that shows it, and again whenever the cart has changed.
 */
export class Quote {
  readonly shipping: ShippingChoice
  readonly tax = new TaxModel()
  readonly payment: PaymentChoice

  #cart: CartModel
  #listener: Listener

  constructor(cart: CartModel, listener: Listener) {
    this.#cart = cart
    this.#listener = listener
    this.shipping = new ShippingChoice(cart)
    this.payment = new PaymentChoice(cart)
    makeAutoObservable(this, { shipping: false, tax: false, payment: false }, { autoBind: true })
  }

  get isShippingChosen(): boolean {
    return !this.#cart.needsShipping || this.#cart.selectedShippingMethods.length > 0
  }

  /** All that makes up the total is there. */
  get isTotalKnown(): boolean {
    return this.tax.total !== undefined && !this.#cart.coupon.isUncertain
  }

  /** Why the shop didn't say what the taxes are, or what the coupon takes off. */
  get totalError(): unknown {
    return this.tax.loaded.error ?? this.#cart.coupon.failure
  }

  /** What stands for an amount that the shop couldn't tell; nothing while it is on its way. */
  get unknownAmount(): string | undefined {
    return (this.totalError ?? this.shipping.offers.loaded.error) ? '–' : undefined
  }

  /** Why the shop didn't say what the order costs, or how to pay. */
  get error(): unknown {
    const { shipping, totalError, payment } = this
    return shipping.offers.loaded.error ?? totalError ?? payment.offers.loaded.error
  }

  /** Keeps up with the cart once `isAddressed` says where it goes. Returns the function that ends it. */
  follow(isAddressed: () => boolean): () => void {
    const cart = this.#cart
    const basis = (isReady: boolean, of: 'shippingBasis' | 'taxBasis') =>
      isReady && isAddressed() && cart.lines.length > 0 ? cart[of] : undefined
    const now = { fireImmediately: true }
    const stops = [
      reaction(() => basis(cart.needsShipping, 'shippingBasis'), this.#followShipping, now),
      reaction(
        () => basis(this.isShippingChosen && !this.shipping.isOpen, 'taxBasis'),
        this.#followTaxes,
        now,
      ),
    ]
    return () => stops.forEach((stop) => stop())
  }

  /** Asks again for whatever didn't come. */
  retry(): void {
    if (this.shipping.offers.loaded.message) void this.#loadShipping()
    if (this.tax.loaded.message) void this.#loadTaxes()
    if (this.payment.offers.loaded.message) void this.payment.load()
    void this.#cart.coupon.retry()
  }

  /** Asks what all of it is by now, while the last answers go on showing. */
  async refresh({ withPayment }: { withPayment: boolean }): Promise<void> {
    const { shipping, tax, payment } = this
    await Promise.all([shipping.refresh(), tax.loaded.reload(), withPayment && payment.refresh()])
    this.#tellTaxes()
  }

  #followShipping = (basis: Basis): void => {
    if (basis) void this.#loadShipping()
  }

  #followTaxes = (basis: Basis): void => {
    if (!basis) return this.tax.loaded.clear()
    void this.#loadTaxes()
    // Some methods depend on the address and on the way to ship.
    void this.payment.load()
  }

  async #loadShipping(): Promise<void> {
    if (!(await this.shipping.load())) this.#listener.onShippingGone()
  }

  async #loadTaxes(): Promise<void> {
    const cart = this.#cart
    const cost = () => cart.getSubTotal() - cart.rewardTotal
    const before = cost()
    await this.tax.getTaxes(cart)
    if (cost() !== before) this.#listener.onNewPrice()
    this.#tellTaxes()
  }

  #tellTaxes(): void {
    if (this.tax.total !== undefined) this.#cart.setTaxesTotal(this.tax.total)
  }
}
