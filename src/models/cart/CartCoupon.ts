import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { isRefusal, ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { openStorage, preferences } from '@/common/storage'
import { MINUTE } from '@/common/tools/milliseconds'
import { whenSeen } from '@/common/tools/onReturn'
import { filledText } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { Coupon } from '@/entities/Coupon'
import type { Discount } from '@/entities/Discount'
import { Services } from '@/services/Services'
import { StoredItem } from '@/models/tools/StoredItem'

/** A shop that doesn't answer is asked again after this time, in milliseconds, and then each time twice as late. */
const FIRST_RETRY = 5000
const LONGEST_RETRY = 10 * MINUTE

/**
 * The cart's coupon. The shop works out what it takes off, again after each change of the cart. Its code stays on the
 * device; after a restart it counts as soon as the shop has said so.
 */
export class CartCoupon {
  couponObj: Coupon | undefined = undefined
  discount = 0
  /** Why the shop took the coupon back, in its words. */
  refusal: string | undefined = undefined
  /** A code that waits to be applied. */
  savedCoupon: string | undefined = undefined
  /** The shop has coupons to choose from, and lets the app see them. Not known until it was asked. */
  hasList: boolean | undefined = undefined

  #cart: OrderedCart
  #code: string | undefined
  #kept: StoredItem
  /** The running request. A newer one makes it stale. */
  private question: { readonly code: string } | undefined = undefined
  /** Why the shop couldn't be asked: the discount is that of an older cart. The next try is due in a moment. */
  failure: unknown = undefined
  #retry: ReturnType<typeof setTimeout> | undefined
  #retryDelay = FIRST_RETRY
  /** The answer to the newest request, even if an older one is answered later. */
  #answer: Promise<Discount> | undefined

  constructor(cart: OrderedCart) {
    this.#cart = cart
    makeAutoObservable<this, 'question'>(this, {
      couponObj: observableRef,
      question: observableRef,
      failure: observableRef,
    })
    this.#kept = new StoredItem(openStorage('vendelo'), 'coupon', (kept) => this.#restore(filledText(kept)))
    void this.loadSavedCoupon()
  }

  /** The shop is being asked. */
  get calculatingDiscount(): boolean {
    return this.question !== undefined
  }

  /** The discount is still to be worked out for the cart as it is: no total is final. */
  get isUncertain(): boolean {
    return this.calculatingDiscount || this.failure !== undefined
  }

  /** Rejects with the reason when the coupon doesn't fit the cart. */
  applyCoupon(code: string): Promise<void> {
    return this.#check(code.trim().toLowerCase())
  }

  /** Asks again for the changed cart, until there is an answer. A lost connection keeps the coupon, a refusal drops it. */
  async updateDiscount(): Promise<void> {
    try {
      await this.#checkAgain()
    } catch (error) {
      printLog(`[cart] coupon not checked: ${String(error)}`)
    }
  }

  /** The shopper has read of the failure, and doesn't want to wait for the next try. */
  async retry(): Promise<void> {
    if (this.failure === undefined) return
    this.failure = undefined
    await this.updateDiscount()
  }

  /** Before an order, which needs the discount of the day: rejects when the shop still can't be asked. */
  confirm(): Promise<void> {
    return this.#checkAgain()
  }

  resetCoupon(): void {
    this.#forget()
    this.#keep(undefined)
    void preferences.remove('saved_coupon')
  }

  /** Puts a code into the cart's field, where it waits to be applied. */
  saveForLater(code: string): void {
    this.savedCoupon = code
    void preferences.set('saved_coupon', code)
  }

  async lookForList(): Promise<void> {
    if (this.hasList !== undefined) return
    try {
      const hasList = await Services.hasCoupons()
      runInAction(() => (this.hasList = hasList))
    } catch (error) {
      printLog(`[cart] no list of coupons: ${String(error)}`)
    }
  }

  async loadSavedCoupon(): Promise<void> {
    const saved = filledText(await preferences.get('saved_coupon'))
    runInAction(() => (this.savedCoupon ??= saved))
  }

  /** Takes over the stored code: from the last visit, or from another window. */
  #restore(code: string | undefined): void {
    if (code === this.#code) return
    this.#forget()
    this.#code = code
    this.savedCoupon = code
    void this.updateDiscount()
  }

  #forget(): void {
    this.question = undefined
    this.failure = undefined
    this.#answer = undefined
    this.couponObj = undefined
    this.discount = 0
    this.refusal = undefined
    this.savedCoupon = undefined
  }

  #keep(code: string | undefined): void {
    if (code === this.#code) return
    this.#code = code
    void this.#kept.change(() => code)
  }

  /** Removes the applied coupon. One that was never applied has its error at the field. */
  #takeBack(reason: string): void {
    if (this.#code === undefined) return
    runInAction(() => {
      this.resetCoupon()
      this.refusal = reason
    })
  }

  async #tryAgain(): Promise<void> {
    await whenSeen()
    if (this.failure !== undefined) await this.updateDiscount()
  }

  async #checkAgain(): Promise<void> {
    const code = this.question?.code ?? this.#code
    if (code === undefined || this.#cart.lines.length === 0) return
    try {
      await this.#check(code)
    } catch (error) {
      if (isRefusal(error)) return this.#takeBack(error.message)
      this.#tryLater(error)
      throw error
    }
  }

  #tryLater(reason: unknown): void {
    if (this.question || this.#code === undefined) return
    runInAction(() => (this.failure = reason))
    clearTimeout(this.#retry)
    this.#retry = setTimeout(() => void this.#tryAgain(), this.#retryDelay)
    this.#retryDelay = Math.min(this.#retryDelay * 2, LONGEST_RETRY)
  }

  async #check(code: string): Promise<void> {
    const question = { code }
    const answer = askShop(this.#cart, code)
    this.question = question
    this.#answer = answer
    const [outcome] = await Promise.allSettled([answer])
    if (this.question !== question) return void (await this.#answer)
    runInAction(() => {
      this.question = undefined
      if (outcome.status === 'rejected') throw outcome.reason
      this.failure = undefined
      this.#retryDelay = FIRST_RETRY
      const { coupon, discount } = outcome.value
      this.couponObj = coupon
      this.discount = discount
      this.refusal = undefined
      this.#keep(coupon?.code)
    })
  }
}

async function askShop(cartModel: OrderedCart, couponCode: string): Promise<Discount> {
  const answer = await Services.getDiscount({ cartModel, couponCode })
  if (!answer.coupon) throw new ShopError('refused', S.couponInvalid)
  return answer
}
