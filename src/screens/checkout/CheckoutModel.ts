import { makeAutoObservable, observableRef, reaction, runInAction, when } from 'mobx'
import { paymentSettings } from '@/common/config'
import { errorText, isRefusal, ShopError } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import type { Models } from '@/models/Models'
import { Loaded } from '@/models/tools/Loaded'
import { hideNotices } from '@/kit/notices/hideNotices'
import { totalChanged } from '@/widgets/payment/bill'
import { chargeOf } from '@/widgets/payment/gateways'
import { OrderPlacement } from '@/screens/checkout/order/OrderPlacement'
import { AddressForm } from './address/AddressForm'
import { checkoutSteps, type CheckoutStep } from './checkoutSteps'
import { draft } from './draft'
import { Quote } from './Quote'

interface Agreement {
  readonly total: number
  readonly method: string | undefined
  /** The lines, and how they are shipped. */
  readonly goods: string
}

/** Then the order itself tells whether the sign-in and the way to pay still hold, and no money is on its way yet. */
const isPaidLater = ({ method }: Agreement) => method === 'cod'

const paymentMethodGone = () => new ShopError('refused', S.paymentMethodGone, { code: 'payment_method' })

/** One visit to the checkout: its steps, and the order that they lead to. */
export class CheckoutModel {
  readonly form = new AddressForm()
  /** The address that the form begins with. */
  readonly opening = new Loaded<unknown>()
  readonly quote: Quote
  readonly placement: OrderPlacement
  /** An order is on its way, or already there. */
  isPlacing = false
  /** Why there is no order yet. */
  error: unknown = undefined
  readonly customer: string

  private wanted: CheckoutStep
  #models: Models
  /** What became of the order of an earlier visit. */
  #resumed: Promise<Order | undefined> = Promise.resolve(undefined)

  constructor(models: Models) {
    this.#models = models
    this.customer = models.user.user?.id ?? ''
    this.quote = new Quote(models.cart, {
      onShippingGone: () => this.showShipping(),
      onNewPrice: () => this.showPrice(),
    })
    this.placement = new OrderPlacement(models)
    this.wanted = this.steps[0] ?? 'payment'
    makeAutoObservable(
      this,
      {
        error: observableRef,
        customer: false,
        form: false,
        opening: false,
        quote: false,
        placement: false,
      },
      { autoBind: true },
    )
  }

  /** An order is paid for, and has to be made first. */
  get isPaid(): boolean {
    return this.#models.payment.news?.state === 'paid'
  }

  get steps(): readonly CheckoutStep[] {
    return checkoutSteps(this.#models.cart)
  }

  /** The step that the shopper wants to see, unless one before it is still open. */
  get step(): CheckoutStep {
    if (this.isPaid) return 'payment'
    const open = this.steps.find((step) => !this.#isDone(step))
    if (open && this.#isAfter(this.wanted, open)) return open
    // The last thing to ship may have left the cart.
    const isThere = this.steps.includes(this.wanted)
    return isThere ? this.wanted : (this.steps.find((step) => step !== 'address') ?? 'payment')
  }

  /** Whether all steps before it are done. */
  canSee(step: CheckoutStep): boolean {
    return this.steps.every((other) => !this.#isAfter(step, other) || this.#isDone(other))
  }

  /** Why the shop won't have the cart as it is: something is sold out, the coupon has run out. */
  get refusal(): ShopError | undefined {
    const { tax, shipping } = this.quote
    return [this.error, tax.loaded.error, shipping.offers.loaded.error].find(isRefusal)
  }

  /** What the order will cost, in the way in which it is paid. */
  get charge(): number {
    const { cart } = this.#models
    const total = cart.getTotal()
    return this.step === 'payment' ? chargeOf(cart.paymentMethod?.id, total) : total
  }

  /** The step itself says why, and how to put it right. */
  get isStepRefused(): boolean {
    return this.step === 'shipping' && isRefusal(this.quote.shipping.offers.loaded.error)
  }

  /** Without an address nobody knows the total yet. */
  get showsTotal(): boolean {
    return !this.isPaid && (this.step !== 'address' || this.quote.isTotalKnown)
  }

  /** Whether the way on is free, or what it needs still has to come. */
  get wayOn(): 'free' | 'waiting' | 'blocked' {
    return this.isPlacing ? 'waiting' : this.stepState
  }

  private get stepState(): 'free' | 'waiting' | 'blocked' {
    const { isShippingChosen, isTotalKnown, totalError, shipping, payment } = this.quote
    if (this.step === 'address' && !this.form.isReady) return 'blocked'
    if (this.step === 'shipping' && !isShippingChosen)
      return shipping.offers.loaded.message ? 'blocked' : 'waiting'
    if (this.step === 'payment' && !this.isPaid && !(isTotalKnown && payment.chosen))
      return totalError || payment.offers.loaded.message || payment.methods?.length === 0
        ? 'blocked'
        : 'waiting'
    return 'free'
  }

  /** Leaves the address only when the order can go there. */
  goTo(step: CheckoutStep): void {
    if (this.step === 'address' && this.#isAfter(step, 'address')) {
      if (!this.form.fields.accept()) return
      const { cart } = this.#models
      if (this.form.address !== cart.address) cart.setAddress(this.form.address)
    }
    this.wanted = step
    this.error = undefined
  }

  get nextStep(): CheckoutStep | undefined {
    return this.steps[this.steps.indexOf(this.step) + 1]
  }

  get lastStep(): CheckoutStep | undefined {
    return this.isPaid ? undefined : this.steps[this.steps.indexOf(this.step) - 1]
  }

  next(): void {
    if (this.nextStep) this.goTo(this.nextStep)
  }

  back(): void {
    if (this.lastStep) this.goTo(this.lastStep)
  }

  /**
   * Opens the address, and answers the order of an earlier visit if it went through without the app's hearing of it. The
   * shopper needn't wait for that.
   */
  async start(): Promise<Order | undefined> {
    await this.#models.cart.ready
    runInAction(() => (this.error = undefined))
    void this.opening.load(this.#openForm)
    return (this.#resumed = this.#resume())
  }

  async place(): Promise<Order | undefined> {
    if (this.isPlacing) return undefined
    hideNotices()
    const agreed = this.#agreement
    runInAction(() => Object.assign(this, { isPlacing: true, error: undefined }))
    // An order of an earlier visit has gone through: its confirmation shows by itself.
    if (await this.#resumed) return undefined
    let order: Order | undefined
    let error: unknown
    try {
      order = await this.placement.place((canCostMore) => this.#check(agreed, canCostMore))
    } catch (reason) {
      error = await this.#explain(reason, agreed)
    }
    // Until the confirmation shows, nothing more can be ordered.
    if (!order) runInAction(() => Object.assign(this, { isPlacing: false, error }))
    return order
  }

  /** The shopper wants the money back for an order that can't be made, and can then order what is in the cart. */
  async giveUp(): Promise<void> {
    await this.placement.giveUp()
    runInAction(() => (this.error = undefined))
  }

  /** Keeps up with the cart until the checkout closes. */
  follow(): () => void {
    const { cart } = this.#models
    const stops = [
      // The cart then shows what has to be changed.
      reaction(
        () => this.refusal,
        (refusal) => refusal && void cart.refresh(),
      ),
      this.quote.follow(() => this.#isDone('address')),
      reaction(
        () =>
          // Before the form is ready, this would overwrite the draft of the last visit. After a sign-out, perhaps
          // in another window, it would bring a deleted draft back.
          this.form.isReady &&
          this.#models.user.user?.id === this.customer && {
            address: this.form.address === cart.address ? undefined : this.form.address,
            notes: cart.notes,
          },
        (typed) => typed && draft.keep(this.customer, typed),
      ),
    ]
    return () => stops.forEach((stop) => stop())
  }

  /** Asks again for whatever didn't come. */
  retry(): void {
    // Whoever reads it now is online again.
    if (this.error !== undefined && errorText(this.error) === S.noInternetConnection) this.error = undefined
    if (this.opening.message) void this.opening.reload()
    this.form.retry()
    this.quote.retry()
  }

  /** Another way to ship is another price: that the shopper has to see. */
  private showShipping(): void {
    if (this.#isAfter(this.wanted, 'shipping')) this.wanted = 'shipping'
  }

  /** An order under way looks at the price itself. */
  private showPrice(): void {
    if (!this.isPlacing) this.error = totalChanged(this.#models.cart.coupon.refusal)
  }

  #isDone = (step: CheckoutStep): boolean => {
    if (step === 'address')
      return !paymentSettings.EnableAddress || this.#models.cart.address?.isValid === true
    const { isShippingChosen, shipping } = this.quote
    if (step === 'shipping') return isShippingChosen || shipping.offers.loaded.isLoading
    return step === 'review'
  }

  #isAfter(step: CheckoutStep, other: CheckoutStep): boolean {
    return this.steps.indexOf(step) > this.steps.indexOf(other)
  }

  /** What the shopper agrees to with the order. */
  get #agreement(): Agreement {
    const { cart } = this.#models
    const lines = cart.lines.map(({ key, quantity }) => [key, quantity])
    const shipping = cart.selectedShippingMethods.map(({ shippingMethods: [method] }) => method?.id)
    return {
      total: cart.getTotal(),
      method: cart.paymentMethod?.id,
      goods: JSON.stringify([shipping, lines]),
    }
  }

  /**
   * Rejects when the order can't be made as the shopper has seen it: another window has changed the cart, the shop its
   * prices, or the sign-in has ended. A payment page shows a new total by itself.
   */
  async #check(agreed: Agreement, canCostMore: boolean): Promise<void> {
    const { cart, user } = this.#models
    // In another window somebody else may have signed in.
    const isSignedIn = () => user.user?.id === this.customer
    const isReady = () => this.stepState !== 'waiting' || cart.lines.length === 0 || !isSignedIn()
    const withPayment = !isPaidLater(agreed)
    await Promise.all([withPayment && user.refresh(), this.quote.refresh({ withPayment })])
    // Each answer can lead to the next question.
    while (!isReady()) await when(isReady)
    if (!isSignedIn()) throw new ShopError('refused', S.signedOutByShop)
    if (cart.refusal) throw new ShopError('refused', cart.refusal)
    const { error } = this.quote
    if (error !== undefined || this.stepState === 'blocked') throw error ?? new ShopError('broken')
    const { total, method, goods } = this.#agreement
    if (method !== agreed.method) throw paymentMethodGone()
    if (goods !== agreed.goods || (total !== agreed.total && !canCostMore))
      throw totalChanged(cart.coupon.refusal)
  }

  /** Where only the order has told it: perhaps the way to pay is gone, and the others have to show. */
  async #explain(reason: unknown, agreed: Agreement): Promise<unknown> {
    if (!isPaidLater(agreed) || !isRefusal(reason)) return reason
    await this.quote.payment.refresh()
    return this.#models.cart.paymentMethod?.id === agreed.method ? reason : paymentMethodGone()
  }

  async #resume(): Promise<Order | undefined> {
    try {
      const order = await this.placement.resume()
      if (order) runInAction(() => (this.isPlacing = true))
      return order
    } catch (error) {
      // Any other failure can wait: `place` looks for the earlier order again before it makes a new one.
      if (this.isPaid) runInAction(() => (this.error = error))
      return undefined
    }
  }

  #openForm = async (): Promise<void> => {
    const { cart, user } = this.#models
    const { address, notes } = await draft.load(this.customer)
    if (notes && !cart.notes) cart.setOrderNotes(notes)
    const known = await cart.getAddress().catch((error) => {
      if (!address) throw error
      return undefined
    })
    await this.form.open(address ?? known, user.user)
  }
}
