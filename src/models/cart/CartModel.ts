import { compareShallow, computed, makeAutoObservable, observableRef, reaction, runInAction } from 'mobx'
import { advancedSettings, paymentSettings, serverSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { openStorage } from '@/common/storage'
import type { CurrencyRates } from '@/common/tools/money'
import { number } from '@/common/tools/read'
import type { Address } from '@/entities/Address'
import type { OrderedCart } from '@/entities/buildOrderBody'
import { isShipped, isSoldOut, type CartLine } from '@/entities/CartLine'
import type { Coupon } from '@/entities/Coupon'
import type { PaymentMethod } from '@/entities/PaymentMethod'
import type { Product } from '@/entities/Product'
import type { ProductVariation } from '@/entities/ProductVariation'
import type { Shopper } from '@/entities/requests'
import type { User } from '@/entities/User'
import type { VendorShippingMethod } from '@/entities/VendorShippingMethod'
import { PointModel } from '@/models/PointModel'
import { StoredItem } from '@/models/tools/StoredItem'
import { CartCoupon } from './CartCoupon'
import { CartLines } from './CartLines'
import { cartPlatform, type CartChoice } from './CartPlatform'
import { shippingAddress } from './shippingAddress'
import { cartTotal, lineTotal, subTotal } from './totals'
import { WebsiteCart } from './WebsiteCart'

/** The language and the currency that the shopper reads in, as the settings model holds them. */
interface CartSettings {
  readonly langCode?: string | undefined
  readonly currencyCode?: string | undefined
  readonly currencyRate?: CurrencyRates | undefined
}

interface Addition {
  /** Its chosen extras go into the cart with it. */
  product: Product
  quantity?: number
  variation?: ProductVariation | undefined
  /** The chosen option of each attribute, by the attribute's name. */
  options?: Readonly<Record<string, string | undefined>>
}

/** The one cart, and what the checkout adds to it until it is an order. */
export class CartModel implements OrderedCart {
  readonly coupon: CartCoupon = new CartCoupon(this)
  private knownAddress: Address | undefined = undefined
  private knownNotes: string | undefined = undefined
  paymentMethod: PaymentMethod | undefined = undefined
  /** The way to ship each parcel; empty until all are chosen. */
  selectedShippingMethods: readonly VendorShippingMethod[] = []
  /** The shop's taxes for the cart as it is; 0 until they are asked. */
  taxesTotal = 0
  private chosenReward = 0
  #keptReward: StoredItem

  #content = new CartLines()
  #website = new WebsiteCart(this, this.#content, () => this.#renewLines(true).catch(logFailure))
  #settings: CartSettings
  #shopper: Shopper
  #points: PointModel

  constructor(settings: CartSettings, shopper: Shopper, points = new PointModel(shopper)) {
    this.#settings = settings
    this.#shopper = shopper
    this.#points = points
    makeAutoObservable<this, 'knownAddress'>(
      this,
      {
        coupon: false,
        ready: false,
        knownAddress: observableRef,
        paymentMethod: observableRef,
        selectedShippingMethods: observableRef,
        shippingBasis: computed({ equals: compareShallow }),
        taxBasis: computed({ equals: compareShallow }),
      },
      { autoBind: true },
    )
    this.#keptReward = new StoredItem(openStorage('vendelo'), 'reward', (kept) => {
      // The shop may have given up its points since.
      this.chosenReward = advancedSettings.EnablePointReward ? (number(kept) ?? 0) : 0
    })
    reaction(
      () => this.lines,
      () => void this.coupon.updateDiscount(),
    )
    reaction(() => this.shippingBasis, this.#forgetShipping)
    reaction(() => this.taxBasis, this.#forgetTaxes)
    reaction(
      () => this.user?.id,
      () => void this.coupon.updateDiscount(),
    )
    const tellWebsite = () => void this.#website.follow().catch(logFailure)
    // Not of new prices and texts: they are the shop's own.
    const quantities = () => this.lines.map(({ key, quantity }) => `${key} ${quantity}`)
    void this.ready.then(() => reaction(quantities, tellWebsite, { equals: compareShallow }))
    globalThis.addEventListener?.('online', tellWebsite)
  }

  /** The cart of the last time has been read from the device. */
  get ready(): Promise<void> {
    return this.#content.ready
  }

  /** In the order in which they were first added. A line that didn't change stays the same object. */
  get lines(): readonly CartLine[] {
    return this.#content.all
  }

  /** Why the shop won't take an order of the cart as it is: something is sold out, or there are too few. */
  get refusal(): string | undefined {
    return this.#content.refusal
  }

  get totalCartQuantity(): number {
    return this.lines.reduce((sum, { quantity }) => sum + quantity, 0)
  }

  get user(): User | undefined {
    return this.#shopper.user
  }

  /** Where the order goes. */
  get address(): Address | undefined {
    return this.isOwnerAway ? undefined : this.knownAddress
  }

  /** What the shopper noted for the shop. */
  get notes(): string | undefined {
    return this.isOwnerAway ? undefined : this.knownNotes
  }

  /** Once the sign-in has ended, what somebody wrote is nobody's business but theirs. They find it again. */
  private get isOwnerAway(): boolean {
    const { owner, user } = this.#shopper
    return owner !== undefined && !user
  }

  get currencyCode(): string | undefined {
    return this.#settings.currencyCode
  }

  get currencyRates(): CurrencyRates | undefined {
    return this.#settings.currencyRate
  }

  get couponObj(): Coupon | undefined {
    return this.coupon.couponObj
  }

  /** Answers why the shopper can't have this; the empty text when it is in the cart. */
  addProductToCart({ product, quantity = 1, variation, options = {} }: Addition): string {
    const chosen = Object.entries(options).map(([name, value]) => [name, value ?? ''])
    const addons = product.addonsOptions
    return (
      this.#content.add({ product, quantity, variation, options: Object.fromEntries(chosen), addons }) ?? ''
    )
  }

  /** Why this quantity can't be added, apart from choices that are still missing. */
  getQuantityRefusal(choice: CartChoice): string | undefined {
    return this.#content.refuseAddition(choice)
  }

  /** Answers like `addProductToCart`. */
  updateQuantity(key: string, quantity: number): string {
    return this.#content.setQuantity(key, quantity) ?? ''
  }

  /**
   * Finds out what the lines cost by now, what is sold out, and what the coupon and the points take off. Rejects when the
   * shop doesn't answer.
   */
  async checkWithShop(isFresh = true): Promise<void> {
    // Another device may have ordered it.
    await this.joinWebsite()
    const asked = this.#points.load()
    await this.#renewLines(isFresh)
    await asked
    await this.coupon.confirm()
  }

  #renewLines(isFresh: boolean): Promise<void> {
    return this.#content.refresh({ lang: this.#settings.langCode, isFresh })
  }

  /** Like `checkWithShop`, but never rejects: if the shop doesn't answer, the old prices stay. */
  refresh(): Promise<void> {
    return this.#refresh(true)
  }

  /** The same, where it will do what the shop has said a minute ago. */
  refreshOld(): Promise<void> {
    return this.#refresh(false)
  }

  #refresh(isFresh: boolean): Promise<void> {
    return this.checkWithShop(isFresh).catch(logFailure)
  }

  /** Returns a function that undoes it. */
  removeItemFromCart(key: string): () => void {
    return this.#content.remove(key)
  }

  /** Also forgets what was chosen for the order; whose cart it is and the address stay. */
  clearCart(): void {
    this.completeOrder(this.lines)
  }

  /** What was ordered leaves the cart, and is answered. What was added since then stays. */
  completeOrder(ordered: readonly CartLine[]): CartLine[] {
    const taken = this.#content.takeOut(ordered)
    this.coupon.resetCoupon()
    this.#forgetCheckout()
    return taken
  }

  /** What the last shopper chose is not for the next one, who only finds the lines. */
  forgetShopper(): void {
    this.knownAddress = undefined
    this.#forgetCheckout()
  }

  /** Makes this cart and the one that the shopper has on the shop's website the same. */
  joinWebsite(): Promise<void> {
    return this.#website.join()
  }

  getLineTotal(line: CartLine): number {
    return lineTotal(line)
  }

  getSubTotal(): number {
    return subTotal(this.lines)
  }

  getCouponCost(): number {
    const { couponObj, discount } = this.coupon
    if (!couponObj) return 0
    return cartPlatform(serverSettings.type).couponCost?.(couponObj, this.getSubTotal()) ?? discount
  }

  getShippingCost(): number {
    const costs = this.selectedShippingMethods.map(({ shippingMethods: [method] }) => method?.cost ?? 0)
    return costs.reduce((sum, cost) => sum + Math.max(cost, 0), 0)
  }

  /** What is to be paid, in the shop's own currency. */
  getTotal(): number {
    return this.#sums().total
  }

  /** What the reward points take off: never more than there is to pay. */
  get rewardTotal(): number {
    return this.#sums().reward
  }

  /** The points are the signed-in shopper's, who may have spent some elsewhere. Without a sign-in the cart is a guest's. */
  private get reward(): number {
    return this.user ? Math.min(this.chosenReward, this.#points.worth ?? Infinity) : 0
  }

  #sums(): { total: number; reward: number } {
    return cartTotal({
      subTotal: this.getSubTotal(),
      discount: this.getCouponCost(),
      shipping: this.needsShipping ? this.getShippingCost() : 0,
      taxes: this.taxesTotal,
      reward: this.reward,
    })
  }

  setRewardTotal(amount: number): void {
    if (this.chosenReward === amount) return
    this.chosenReward = amount
    void this.#keptReward.change(() => amount || undefined)
  }

  setTaxesTotal(amount: number): void {
    this.taxesTotal = amount
  }

  setOrderNotes(notes: string): void {
    this.knownNotes = notes
  }

  setPaymentMethod(method: PaymentMethod): void {
    this.paymentMethod = method
  }

  setSelectedMethods(methods: readonly VendorShippingMethod[]): void {
    this.selectedShippingMethods = methods
  }

  /**
   * Where to send the order: at first where the last one went, or what the shop knows of the customer. Rejects when the shop
   * doesn't say.
   */
  async getAddress(): Promise<Address | undefined> {
    if (this.address) return this.address
    const { user } = this
    const restored = await shippingAddress.load(user)
    runInAction(() => {
      if (user?.id === this.user?.id) this.knownAddress ??= restored
    })
    return this.address
  }

  setAddress(address: Address): void {
    this.knownAddress = address
    shippingAddress.keep(address)
  }

  /** Files and services go nowhere. */
  get needsShipping(): boolean {
    return paymentSettings.EnableShipping && this.lines.some(isShipped)
  }

  /** What the ways to ship and their costs depend on: another one each time that something of it has changed. */
  get shippingBasis(): readonly unknown[] {
    // Whatever else the shop says anew of its products and stores, such as how many were sold, changes nothing here.
    const goods = this.lines.flatMap((line) => [line.key, line.quantity, lineTotal(line), isSoldOut(line)])
    return [...goods, this.address, this.couponObj?.code, this.getCouponCost()]
  }

  /** What the taxes depend on. */
  get taxBasis(): readonly unknown[] {
    const parcels = this.selectedShippingMethods.flatMap(({ store, shippingMethods: [method] }) => [
      store?.id,
      method?.id,
      method?.cost,
    ])
    return [...this.shippingBasis, ...parcels, this.reward]
  }

  #forgetShipping = (): void => {
    this.selectedShippingMethods = []
  }

  #forgetTaxes = (): void => {
    this.taxesTotal = 0
  }

  #forgetCheckout(): void {
    this.knownNotes = undefined
    this.paymentMethod = undefined
    this.selectedShippingMethods = []
    this.taxesTotal = 0
    this.setRewardTotal(0)
  }
}

function logFailure(error: unknown): void {
  printLog(`[cart] ${String(error)}`)
}
