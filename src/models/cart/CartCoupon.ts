import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { preferences } from '@/common/storage'
import { filledText } from '@/common/tools/read'
import { S } from '@/generated/S'
import type { OrderedCart } from '@/models/entities/buildOrderBody'
import type { Coupon } from '@/models/entities/Coupon'
import type { Discount } from '@/models/entities/Discount'
import { Services } from '@/services/Services'

/** The cart's coupon. The shop works out what it takes off, again after each change of the cart. */
export class CartCoupon {
  couponObj: Coupon | undefined = undefined
  discount = 0
  /** Why the shop took the coupon back, in its words. */
  refusal: string | undefined = undefined
  /** A code picked earlier, waiting to be applied. */
  savedCoupon: string | undefined = undefined

  #cart: OrderedCart
  /** What the shop is being asked. A newer question takes the place of an older one. */
  private question: { readonly code: string; readonly answer: Promise<Discount> } | undefined = undefined

  constructor(cart: OrderedCart) {
    this.#cart = cart
    makeAutoObservable<this, 'question'>(this, {
      couponObj: observableRef,
      question: observableRef,
    })
  }

  /** The total isn't sure yet. */
  get calculatingDiscount(): boolean {
    return this.question !== undefined
  }

  /** Rejects with the reason when the coupon doesn't fit the cart. */
  async applyCoupon(code: string): Promise<void> {
    const discount = await this.#ask(code.trim().toLowerCase())
    if (discount && !discount.coupon) throw new ShopError('refused', S.couponInvalid)
  }

  /** Asks again for the changed cart. A lost connection keeps the coupon, a refusal drops it. */
  async updateDiscount(): Promise<void> {
    const code = this.question?.code ?? this.couponObj?.code
    if (code === undefined) return
    try {
      await this.#ask(code)
    } catch (error) {
      if (error instanceof ShopError && error.kind === 'refused') this.#takeBack(error.message)
      else printLog(`[cart] coupon not checked: ${String(error)}`)
    }
  }

  resetCoupon(): void {
    this.question = undefined
    this.couponObj = undefined
    this.discount = 0
    this.refusal = undefined
    this.savedCoupon = undefined
    preferences.remove('saved_coupon').catch((error) => printLog(`[cart] ${String(error)}`))
  }

  async loadSavedCoupon(): Promise<void> {
    const saved = filledText(await preferences.get('saved_coupon'))
    runInAction(() => (this.savedCoupon = saved))
  }

  /** A coupon that was only being tried is refused where it was typed. */
  #takeBack(reason: string): void {
    if (!this.couponObj) return
    runInAction(() => {
      this.resetCoupon()
      this.refusal = reason
    })
  }

  async #ask(code: string): Promise<Discount | undefined> {
    const question = { code, answer: Services.getDiscount({ cartModel: this.#cart, couponCode: code }) }
    this.question = question
    const [outcome] = await Promise.allSettled([question.answer])
    if (this.question !== question) return this.question?.answer
    return runInAction(() => {
      this.question = undefined
      if (outcome.status === 'rejected') throw outcome.reason
      const discount = outcome.value
      this.couponObj = discount.coupon
      this.discount = discount.discount
      this.refusal = undefined
      return discount
    })
  }
}
