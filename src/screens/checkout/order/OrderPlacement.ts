import { makeAutoObservable, runInAction } from 'mobx'
import { advancedSettings, paymentSettings } from '@/common/config'
import { isRefusal, ShopError } from '@/common/http/ShopError'
import { within } from '@/common/http/within'
import { printLog } from '@/common/log'
import { pause } from '@/common/tools/pause'
import { text, type JsonRecord } from '@/common/tools/read'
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
import {
  isOrderOf,
  mayStillBePaid,
  openPayment,
  orderAttempt,
  paymentOf,
  WORK_LIMIT,
  type OrderAttempt,
} from './orderAttempt'

/** After this timeout the answer to a new order counts as lost. */
const ORDER_TIMEOUT = 60_000
const LIST_TIMEOUT = 20_000
/** Timeout of the search for an order and of the wait for another window. The shopper can then try again. */
const LOOKUP_TIMEOUT = 20_000
const LOOKUP_INTERVAL = 1500
/** This long after a lost answer the shopper can order again, even if the server is still broken. */
const UNKNOWN_LIMIT = 60 * 60_000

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
    if (attempt) await this.#drop(attempt)
    if (!attempt?.isReplaced) this.#models.cart.completeOrder(attempt?.lines ?? [])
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
        const isReplaced = attempt?.isReplaced === true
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
    const order = await this.#settleAttempt(attempt)
    if (order) return order
    const before = await orderAttempt.load(customer)
    return before && before.id !== attempt.id ? this.#settleOf(customer) : undefined
  }

  async #settleAttempt(attempt: OrderAttempt): Promise<Order | undefined> {
    if (attempt.isReplaced) return this.#closeReplaced(attempt)
    if (attempt.state === 'paid') return this.#send(attempt)
    if (attempt.state === 'paying' && attempt.way === 'gateway') return this.#closePayment(attempt)
    const order = await this.#find(attempt)
    if (order) return this.#finish(attempt, order)
    if (paymentOf(attempt) !== undefined) return this.#send(attempt)
    return this.#leave(attempt)
  }

  async #begin(way: OrderAttempt['way'], changes?: JsonRecord): Promise<OrderAttempt> {
    const { cart } = this.#models
    const customer = this.#customer
    const body = Order.toJson(cart, customer || undefined, way !== 'cash')
    const write = (id: string) => ({ ...body, ...changes, meta_data: [{ key: ATTEMPT_KEY, value: id }] })
    // The app was closed while the same cart was being paid for.
    const last = await orderAttempt.load(customer)
    const isSame = last && !last.isReplaced && JSON.stringify(write(last.id)) === JSON.stringify(last.order)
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

  async #send(paid: OrderAttempt): Promise<Order> {
    const attempt = await orderAttempt.keep({ ...paid, state: 'sent', since: Date.now() })
    let order: Order | undefined
    try {
      const answer = Services.createOrder({ order: attempt.order, user: this.#models.user })
      order = await within(ORDER_TIMEOUT, answer)
    } catch (error) {
      if (!isFinal(error)) order = await this.#find(attempt, hasAnswered(error) ? 0 : undefined)
      if (!order) return this.#giveUp(attempt, error)
    }
    return this.#finish(attempt, order)
  }

  async #payInApp(gateway: Gateway, paidBy?: JsonRecord): Promise<Order | undefined> {
    const open = openPayment(await orderAttempt.load(this.#customer))
    // Its money may have come. Cash and the website take none that the shopper doesn't see.
    if (open && !open.isReplaced) throw new ShopError('offline', S.orderUncertain)
    const bill = billOf(this.#models.cart)
    const attempt = await this.#begin('gateway', paidBy)
    await gateway.pay(bill, attempt.id).catch((error) => this.#giveUp(attempt, error))
    const order = await this.#closePayment(attempt)
    if (!order) showSnackBar(S.transactionCancelled)
    return order
  }

  /** The shopper is done with a payment, or the app was closed over it. Only the gateway knows whether money has come. */
  async #closePayment(attempt: OrderAttempt): Promise<Order | undefined> {
    let reference: string | undefined
    try {
      reference = await insist(() => askGateway(attempt))
    } catch (error) {
      // It stays on the device until something else is really ordered.
      if (Date.now() > attempt.since + UNKNOWN_LIMIT) return undefined
      throw error
    }
    if (reference !== undefined)
      return this.#send({ ...attempt, order: { ...attempt.order, transaction_id: reference } })
    await this.#drop(attempt)
    return undefined
  }

  /** The shopper has ordered in another way, and has to hear of money that has come for this one. */
  async #closeReplaced(attempt: OrderAttempt): Promise<undefined> {
    let reference = paymentOf(attempt)
    try {
      reference ??= await within(LIST_TIMEOUT, askGateway(attempt))
    } catch {
      // It stays on the device until the gateway can tell.
      return undefined
    }
    if (reference === undefined) {
      await this.#drop(attempt)
      return undefined
    }
    await orderAttempt.keep({ ...attempt, order: { ...attempt.order, transaction_id: reference } })
    throw new ShopError('refused', S.earlierPaymentCame)
  }

  async #payOnWebsite(): Promise<Order | undefined> {
    const { app, user } = this.#models
    let attempt = await this.#begin('website')
    // The website asks for the money itself: it has always been sent "paid", and looks at what really came.
    const cart = { ...attempt.order, token: user.user?.cookie ?? null }
    const url = await Services.getCheckoutUrl(cart, app.langCode).catch((error) =>
      this.#giveUp(attempt, error),
    )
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
    const order = number === undefined ? await this.#find(attempt) : await this.#confirmed(attempt, number)
    return order ? this.#finish(attempt, order) : this.#leave(attempt)
  }

  /** The shop has no order. It can still get one from its own page, when the shopper pays in the app of a bank. */
  async #leave(attempt: OrderAttempt): Promise<undefined> {
    if (mayStillBePaid(attempt)) await orderAttempt.keep({ ...attempt, state: 'paying' })
    else await this.#drop(attempt)
  }

  /** Nothing comes of it. What it had taken the place of is still to be settled. */
  async #drop(attempt: OrderAttempt): Promise<void> {
    if (attempt.before) await orderAttempt.keep(attempt.before)
    else await orderAttempt.forget(attempt)
  }

  /** The page tells no more than the number, and that is all that a guest gets to know. */
  async #confirmed(attempt: OrderAttempt, number: string): Promise<Order> {
    const orders = attempt.customer ? await this.#loadOrders(attempt).catch(() => []) : []
    return orders.find((one) => one.number === number || isOrderOf(attempt, one)) ?? new Order({ number })
  }

  /** There is no order. It is kept only if it is paid for. */
  async #giveUp(attempt: OrderAttempt, error: unknown): Promise<never> {
    if (paymentOf(attempt) === undefined) await this.#drop(attempt)
    else await orderAttempt.keep({ ...attempt, state: 'paid' })
    // The login may have expired.
    if (isRefusal(error)) await this.#models.user.refresh()
    throw error
  }

  /**
   * Looks for the order of an attempt as long as the shop may be working on it. Answers nothing when there will be none,
   * and rejects when nobody can tell yet.
   */
  async #find(
    attempt: OrderAttempt,
    workEnd = attempt.state === 'sent' ? attempt.since + WORK_LIMIT : 0,
  ): Promise<Order | undefined> {
    const end = Date.now() + LOOKUP_TIMEOUT
    for (;;) {
      const isOver = Date.now() > workEnd
      try {
        const order = (await this.#loadOrders(attempt)).find((one) => isOrderOf(attempt, one))
        if (order || isOver) return order
      } catch (error) {
        const isBroken = !(error instanceof ShopError && error.kind === 'offline')
        const isOld = Date.now() > attempt.since + UNKNOWN_LIMIT
        if (attempt.state !== 'sent' || (isBroken && isOld)) return undefined
      }
      if (Date.now() > end) throw new ShopError('offline', S.orderUncertain)
      await pause(LOOKUP_INTERVAL)
    }
  }

  async #finish(attempt: OrderAttempt, order: Order): Promise<Order> {
    const { cart, guestOrder } = this.#models
    const ordered = cart.lines.filter((line) => attempt.lines.some(({ key }) => key === line.key))
    // In this order: if the app is closed in between, nothing is left in the cart to be ordered again.
    cart.completeOrder(attempt.lines)
    const open = openPayment(attempt.before)
    if (open) {
      await orderAttempt.keep({ ...open, isReplaced: true })
      if (!open.isReplaced) showSnackBar(S.earlierPaymentOpen, { duration: 12_000 })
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

  /** Those of whoever made the attempt, who may have signed in or out since. */
  #loadOrders({ customer }: OrderAttempt): Promise<Order[]> {
    const orders = customer
      ? Services.getMyOrders({ userModel: this.#models.user, page: 1 })
      : Services.getGuestOrders()
    return within(LIST_TIMEOUT, orders)
  }
}

/** Whether the shop has said no, with its reason. Without one it may have failed after it created the order. */
function isFinal(error: unknown): boolean {
  return isRefusal(error) && error.code !== undefined
}

/** Whether the shop itself has answered, so that it no longer works on the order. */
function hasAnswered(error: unknown): boolean {
  return isRefusal(error) || (error instanceof ShopError && error.code !== undefined)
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

/** Answers the reference of the money that has come for an attempt. From then on none comes any more. */
async function askGateway({ id, order }: OrderAttempt): Promise<string | undefined> {
  const gateway = await gatewayOf(text(order.payment_method) ?? '')?.load()
  return gateway?.close(id)
}

/** Asks again for as long as a shopper waits. */
async function insist<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const end = Date.now() + LOOKUP_TIMEOUT
  for (;;) {
    try {
      return await within(LIST_TIMEOUT, ask())
    } catch {
      if (Date.now() > end) throw new ShopError('offline', S.orderUncertain)
      await pause(LOOKUP_INTERVAL)
    }
  }
}
