import { makeAutoObservable, runInAction } from 'mobx'
import { advancedSettings, paymentSettings } from '@/common/config'
import { isRefusal, ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import type { JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { ATTEMPT_KEY, Order } from '@/entities/Order'
import type { Models } from '@/models/Models'
import { Services } from '@/services/Services'
import { billOf } from '@/widgets/payment/bill'
import type { Gateway } from '@/widgets/payment/Gateway'
import { gatewayOf } from '@/widgets/payment/gateways'
import { openShopPage } from '@/widgets/payment/openShopPage'
import { readOrderNumber } from '@/widgets/payment/readOrderNumber'
import { showSnackBar } from '@/kit/showSnackBar'
import { closePayment, findOrder, loadOrders, LOOKUP_TIMEOUT, sendOrder } from './orderAnswers'
import { isOrderOf, openPayment, orderAttempt, paymentOf, type OrderAttempt } from './orderAttempt'
import { nextAttempt, type Answer } from './orderStates'

/** Money that has come in for an order that the shop doesn't have yet. */
interface Payment {
  readonly reference: string
  /** The shop has said no, so another try may not help. */
  readonly isRefused: boolean
  /** It came after the shopper had ordered in another way. */
  readonly isReplaced: boolean
}

/**
 * Makes one order of the cart, whatever happens on the way: a timeout, a restart, a refusal after the money has come.
 * Each attempt is kept on the device. Before the next one, the shop tells what became of it.
 */
export class OrderPlacement {
  payment: Payment | undefined = undefined
  #models: Models

  constructor(models: Models) {
    this.#models = models
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get isPaid(): boolean {
    return this.payment !== undefined
  }

  /** The order of the last attempt, if the shop has it. One that is paid for is sent until then. */
  resume(): Promise<Order | undefined> {
    return this.#alone(async () => undefined)
  }

  /**
   * Has the shopper pay, and orders. Answers nothing when the shopper has left the payment. `check` runs before, and
   * rejects when the cart isn't what the shopper has agreed to.
   */
  place(check: () => Promise<void>): Promise<Order | undefined> {
    return this.#alone(async () => {
      const { cart } = this.#models
      if (!cart.paymentMethod) throw new ShopError('refused', S.chooseYourPaymentMethod)
      const { id } = cart.paymentMethod
      const gateway = gatewayOf(id)
      const loaded = await gateway?.load()
      // Last, as another window could change the cart after it.
      await check()
      // A coupon or points may leave nothing to pay.
      if (loaded && cart.getTotal() > 0) return this.#payInApp(loaded, gateway?.paidBy?.())
      return gateway || id === 'cod' ? this.#send(await this.#begin('cash')) : this.#payOnWebsite()
    })
  }

  /** The shopper does the whole checkout on the shop's website. Answers nothing when the shopper has left it. */
  placeOnWebsite(): Promise<Order | undefined> {
    return this.#alone(async () => {
      const { cart } = this.#models
      // Another window may have ordered it. The price is up to the website, which shows it.
      await cart.refresh()
      return cart.lines.length > 0 ? this.#payOnWebsite() : undefined
    })
  }

  /** The shopper settles a payment with the shop: what it was for leaves the cart, and something else can be ordered. */
  async leaveToShop(): Promise<void> {
    const attempt = await orderAttempt.load(this.#customer)
    if (attempt) await (attempt.before ? orderAttempt.keep(attempt.before) : orderAttempt.forget(attempt))
    if (attempt?.state !== 'replaced') this.#models.cart.completeOrder(attempt?.lines ?? [])
    runInAction(() => (this.payment = undefined))
  }

  get #customer(): string {
    return this.#models.user.user?.id ?? ''
  }

  /** Takes a lock, so that one attempt runs at a time in all windows. First finds out how the one before ended. */
  async #alone(work: () => Promise<Order | undefined>): Promise<Order | undefined> {
    const customer = this.#customer
    try {
      return await withLock(async () => (await this.#settle()) ?? work())
    } catch (error) {
      const attempt = await orderAttempt.load(customer).catch(() => undefined)
      const reference = attempt && paymentOf(attempt)
      if (reference !== undefined) {
        const isReplaced = attempt?.state === 'replaced'
        runInAction(() => (this.payment = { reference, isRefused: isRefusal(error), isReplaced }))
      }
      throw error
    }
  }

  async #settle(): Promise<Order | undefined> {
    const own = await this.#settleOf(this.#customer)
    // The shopper may have ordered the same cart as a guest, and signed in since.
    return own ?? (this.#customer ? this.#settleOf('') : undefined)
  }

  async #settleOf(customer: string): Promise<Order | undefined> {
    const attempt = await orderAttempt.load(customer)
    if (!attempt) return undefined
    const order = await this.#goOn(attempt)
    if (order) return order
    const before = await orderAttempt.load(customer)
    return before && before.id !== attempt.id ? this.#settleOf(customer) : undefined
  }

  /** Asks whoever knows what has become of an attempt. Rejects when nobody can tell yet. */
  async #goOn(attempt: OrderAttempt): Promise<Order | undefined> {
    const { way, state } = attempt
    if (state === 'paid') return this.#send(attempt)
    const isAtGateway = way === 'gateway' && state !== 'sent'
    return this.#take(
      attempt,
      await (isAtGateway ? closePayment(attempt) : findOrder(attempt, this.#models.user)),
    )
  }

  async #send(attempt: OrderAttempt): Promise<Order | undefined> {
    const sent = await orderAttempt.keep({ ...attempt, state: 'sent', since: Date.now() })
    return this.#take(sent, await sendOrder(sent, this.#models.user))
  }

  /** Keeps what becomes of an attempt, and rejects with the reason if there is one. */
  async #take(attempt: OrderAttempt, answer: Answer): Promise<Order | undefined> {
    if (answer.says === 'ordered') return this.#finish(attempt, answer.order)
    const next = nextAttempt(attempt, answer)
    await (next ? orderAttempt.keep(next) : orderAttempt.forget(attempt))
    if (next?.state === 'replaced' && paymentOf(next)) throw new ShopError('refused', S.earlierPaymentCame)
    if ('reason' in answer && answer.reason !== undefined) {
      // The login may have expired.
      if (isRefusal(answer.reason)) await this.#models.user.refresh()
      throw answer.reason
    }
    return next?.state === 'paid' && next.id === attempt.id ? this.#send(next) : undefined
  }

  async #begin(way: OrderAttempt['way'], changes?: JsonRecord): Promise<OrderAttempt> {
    const { cart } = this.#models
    const customer = this.#customer
    const body = Order.toJson(cart, customer || undefined, way !== 'cash')
    const write = (id: string) => ({ ...body, ...changes, meta_data: [{ key: ATTEMPT_KEY, value: id }] })
    // The app was closed while the same cart was being paid for.
    const last = await orderAttempt.load(customer)
    const isSame =
      last && last.state !== 'replaced' && JSON.stringify(write(last.id)) === JSON.stringify(last.order)
    const id = isSame ? last.id : crypto.getRandomValues(new Uint32Array(4)).join('-')
    return orderAttempt.keep({
      id,
      customer,
      way,
      state: 'paying',
      since: Date.now(),
      order: write(id),
      lines: cart.lines.map(({ key, quantity }) => ({ key, quantity })),
      before: isSame ? last.before : last && { ...last, before: openPayment(last.before) },
    })
  }

  async #payInApp(gateway: Gateway, paidBy?: JsonRecord): Promise<Order | undefined> {
    const open = openPayment(await orderAttempt.load(this.#customer))
    // Its money may have come. Cash and the website take none that the shopper doesn't see.
    if (open && open.state !== 'replaced') throw new ShopError('offline', S.orderUncertain)
    const bill = billOf(this.#models.cart)
    const attempt = await this.#begin('gateway', paidBy)
    try {
      await gateway.pay(bill, attempt.id)
    } catch (reason) {
      return this.#take(attempt, { says: 'refused', reason })
    }
    const order = await this.#goOn(attempt)
    if (!order) showSnackBar(S.transactionCancelled)
    return order
  }

  async #payOnWebsite(): Promise<Order | undefined> {
    const { app, user } = this.#models
    let attempt = await this.#begin('website')
    // The website asks for the money itself: it has always been sent "paid", and looks at what really came.
    const cart = { ...attempt.order, token: user.user?.cookie ?? null }
    let url: string
    try {
      url = await Services.getCheckoutUrl(cart, app.langCode)
    } catch (reason) {
      return this.#take(attempt, { says: 'refused', reason })
    }
    const number = await openShopPage({
      url,
      title: S.payment,
      readAddress: readOrderNumber,
      onPaying: (isPaying) => {
        attempt = { ...attempt, state: isPaying ? 'sent' : 'paying', since: Date.now() }
        void orderAttempt.keep(attempt)
      },
    })
    // The shopper may have paid, and closed the page before it could say so.
    if (number === undefined) return this.#goOn(attempt)
    return this.#finish(attempt, await this.#confirmed(attempt, number))
  }

  /** The page tells no more than the number, and that is all that a guest gets to know. */
  async #confirmed(attempt: OrderAttempt, number: string): Promise<Order> {
    const orders = attempt.customer ? await loadOrders(attempt, this.#models.user).catch(() => []) : []
    return orders.find((one) => one.number === number || isOrderOf(attempt, one)) ?? new Order({ number })
  }

  async #finish(attempt: OrderAttempt, order: Order): Promise<Order> {
    const { cart, guestOrder } = this.#models
    const ordered = cart.lines.filter((line) => attempt.lines.some(({ key }) => key === line.key))
    // In this order: if the app is closed in between, nothing is left in the cart to be ordered again.
    cart.completeOrder(attempt.lines)
    const open = openPayment(attempt.before)
    if (open) {
      await orderAttempt.keep({ ...open, state: 'replaced' })
      if (open.state !== 'replaced') showSnackBar(S.earlierPaymentOpen, { duration: 12_000 })
    } else await orderAttempt.forget(attempt)
    if (attempt.customer) void this.#followUp(attempt, order)
    else void guestOrder.add(order, ordered)
    return order
  }

  /** What remains to be told to the shop. The order stands, whatever becomes of it. */
  async #followUp({ way }: OrderAttempt, order: Order): Promise<void> {
    const { point, order: orders, user } = this.#models
    const token = user.user?.cookie ?? ''
    void orders.getMyOrder()
    try {
      if (way === 'cash' && paymentSettings.UpdateOrderStatus)
        await Services.updateOrder(order.id, { status: 'processing', token })
      if (!advancedSettings.EnablePointReward || !order.id) return
      await Services.updatePoints(token, order)
      await point.getMyPoint(token)
    } catch (error) {
      printLog(`[checkout] after the order: ${String(error)}`)
    }
  }
}

/** Runs one at a time over all windows of the app. Rejects when another one takes too long, perhaps to pay. */
function withLock<Answer>(work: () => Promise<Answer>): Promise<Answer> {
  // Over plain http there are no locks.
  const { locks } = globalThis.navigator ?? {}
  if (!locks) return work()
  const waiting = new AbortController()
  const timer = setTimeout(() => waiting.abort(new ShopError('offline', S.orderUncertain)), LOOKUP_TIMEOUT)
  return locks.request('order', { signal: waiting.signal }, () => {
    clearTimeout(timer)
    return work()
  })
}
