import { advancedSettings, paymentSettings } from '@/common/config'
import { holdReload } from '@/common/holdReload'
import { ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { text, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { ATTEMPT_KEY, Order } from '@/entities/Order'
import { Services } from '@/services/Services'
import type { Models } from '@/models/Models'
import { hideNotices } from '@/kit/notices/hideNotices'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { billOf } from '@/widgets/payment/bill'
import type { Gateway } from '@/widgets/payment/Gateway'
import { chargeOf, gatewayOf } from '@/widgets/payment/gateways'
import { openShopPage } from '@/widgets/webPage/openShopPage'
import { takeReturn } from '@/widgets/webPage/takeReturn'
import { askForMoney, findOrder, loadOrders, returnMoney, sendOrder, signInFirst } from './orderAnswers'
import {
  findLoose,
  isFor,
  isOpen,
  isOrderOf,
  isUncertain,
  mayStillBePaid,
  newsOf,
  orderAttempts,
  paymentOf,
  sharesGoods,
  type OrderAttempt,
} from './orderAttempt'
import { whileGivingUp, whilePaying, withLock } from './orderLock'
import { afterOrder, nextAttempt, type Answer } from './orderStates'
import { readOrder } from './readOrderNumber'

/**
 * Makes one order of the cart, whatever happens on the way: a timeout, a restart, a refusal after the money has come.
 * Each attempt is kept on the device. Before the next one, the shop tells what became of it.
 */
export class OrderPlacement {
  #models: Models

  constructor(models: Models) {
    this.#models = models
  }

  /** The order of the last attempt, if the shop has it. One that is paid for is sent until then. */
  resume(): Promise<Order | undefined> {
    const load = () => orderAttempts.load(this.#owner)
    const look = async () => {
      // After a week it is given up, whether anybody knows what came of it or not.
      const wasOpen = (await load()).some((one) => isUncertain(one) && mayStillBePaid(one))
      const order = await this.#settle()
      // The app was closed over the payment, and nobody else waits for its end.
      if (wasOpen && !order && !newsOf(await load())) tellNothingCharged()
      return order
    }
    return withLock(look, this.#tell)
  }

  /**
   * Has the shopper pay, and orders. Answers nothing when the shopper has left the payment. `check` runs before, and
   * rejects when the cart isn't what the shopper has agreed to. In a payment page it runs again: there another total may
   * show.
   */
  place(check: (canCostMore: boolean) => Promise<void>): Promise<Order | undefined> {
    const order = async () => {
      const { cart } = this.#models
      if (!cart.paymentMethod) throw new ShopError('refused', S.chooseYourPaymentMethod)
      const { id } = cart.paymentMethod
      const gateway = gatewayOf(id)
      const loaded = await gateway?.load()
      // Last, as another window could change the cart after it.
      await check(false)
      // A coupon or points may leave nothing to pay.
      if (loaded && cart.getTotal() > 0) return this.#payInApp(loaded, () => check(true), gateway?.paidBy?.())
      return gateway || id === 'cod' ? this.#send(await this.#begin('cash')) : this.#payOnWebsite()
    }
    return holdReload(this.#alone(order))
  }

  /** The shopper does the whole checkout on the shop's website. Answers nothing when the shopper has left it. */
  placeOnWebsite(): Promise<Order | undefined> {
    const order = async () => {
      const { cart } = this.#models
      // Another window may have ordered it. The price is up to the website, which shows it.
      await cart.refreshOld()
      return cart.lines.length > 0 ? this.#payOnWebsite() : undefined
    }
    return holdReload(this.#alone(order))
  }

  /** The shopper wants no order for the last payment any more, or has read that its money goes back. */
  async giveUp(): Promise<void> {
    const work = async () => {
      const attempt = findLoose(await orderAttempts.load(this.#owner))
      if (attempt) await this.#take(attempt, { says: 'given up' })
    }
    await whileGivingUp(() => withLock(work, this.#tell))
  }

  /** Whoever orders: nobody the shop knows by name once the sign-in has ended. */
  get #customer(): string {
    return this.#models.user.user?.id ?? ''
  }

  /** Whose orders these are, also when the sign-in has ended. */
  get #owner(): string {
    return this.#models.user.owner?.id ?? ''
  }

  /** Takes a lock, so that one attempt runs at a time in all windows. First finds out how the one before ended. */
  #alone(work: () => Promise<Order | undefined>): Promise<Order | undefined> {
    return withLock(async () => (await this.#settle()) ?? work(), this.#tell)
  }

  /** Every page then shows whether money has come in without an order, or may have. */
  #tell = async (): Promise<void> => {
    const attempts = await orderAttempts.load(this.#owner).catch(() => [])
    this.#models.payment.tell(newsOf(attempts))
  }

  async #settle(): Promise<Order | undefined> {
    const own = await this.#settleOf(this.#owner)
    // The shopper may have ordered the same cart as a guest, and signed in since.
    return own ?? (this.#owner ? this.#settleOf('') : undefined)
  }

  /** Asks about the last attempt, and about those before it: a bank can have paid since. */
  async #settleOf(customer: string): Promise<Order | undefined> {
    const all = await orderAttempts.load(customer)
    // No order comes of these. They are asked about together, as there can be some of a whole week.
    const isReturning = ({ state }: OrderAttempt) => state === 'returning'
    await Promise.all(all.filter(isReturning).map((attempt) => this.#goOn(attempt)))
    for (const attempt of all.filter((one) => !isReturning(one))) {
      const order = await this.#goOn(attempt)
      if (order) return order
    }
    return undefined
  }

  /** Whether the shop tells of its order: to whoever has made it. */
  #isOwn({ customer }: OrderAttempt): boolean {
    return customer === '' || customer === this.#customer
  }

  /** Asks whoever knows what has become of an attempt. Rejects when nobody can tell yet. */
  async #goOn(attempt: OrderAttempt): Promise<Order | undefined> {
    const { way, state } = attempt
    if (state === 'returned') return undefined
    if (state === 'returning') {
      const answer = await returnMoney(attempt)
      // The window of a gateway outlives a reload of the app. PayPal's money is never taken then, that of others comes.
      if (answer.says === 'not paid' && takeReturn() !== undefined) tellNothingCharged()
      // Money has come after all.
      if (answer.says === 'returned') hideNotices()
      return this.#take(attempt, answer)
    }
    if (state === 'paying' && way === 'gateway') return this.#take(attempt, await askForMoney(attempt))
    if (!this.#isOwn(attempt)) {
      // It comes up again after the next sign-in.
      if (paymentOf(attempt) === undefined) return undefined
      if (attempt.customer === this.#owner) throw signInFirst(attempt)
      // Whoever has signed out in another window, or made way for somebody else, won't finish it.
      await this.#take(attempt, { says: 'given up' })
      const text = `${S.moneyReturns}. ${S.moneyReturnsText}`
      // The checkout has closed, or belongs to somebody else.
      warn(text)
      throw new ShopError('refused', text)
    }
    if (state === 'paid') return this.#send(attempt)
    return this.#take(attempt, await findOrder(attempt, this.#models.user))
  }

  async #send(attempt: OrderAttempt): Promise<Order | undefined> {
    const sent = await orderAttempts.keep({ ...attempt, state: 'sent', since: Date.now() })
    return this.#take(sent, await holdReload(sendOrder(sent, this.#models.user)))
  }

  /** Keeps what becomes of an attempt, and goes on with it. Rejects with the reason if there is one. */
  async #take(attempt: OrderAttempt, answer: Answer): Promise<Order | undefined> {
    if (answer.says === 'ordered') return this.#finish(attempt, answer.order)
    const next = nextAttempt(attempt, answer)
    await (next ? orderAttempts.keep(next) : orderAttempts.forget(attempt))
    const reason = 'reason' in answer ? answer.reason : undefined
    const isMoved = next !== undefined && next.state !== attempt.state
    // The money for an order that the shop refuses goes back at once. All else that the shopper has to hear of comes first.
    const goesOn = isMoved && (next.state === 'returning' || (next.state === 'paid' && reason === undefined))
    const order = goesOn ? await this.#goOn(next) : undefined
    if (!order && reason !== undefined) throw reason
    return order
  }

  async #begin(way: OrderAttempt['way'], changes?: JsonRecord): Promise<OrderAttempt> {
    const customer = this.#customer
    const write = (id: string) => this.#write(id, way, changes)
    const earlier = (await orderAttempts.load(customer)).filter(canStillCount)
    // The page for the same cart was left, or the app was closed over it.
    const same = earlier.find((one) => isOpen(one) && isFor(one, write(one.id)))
    const id = same?.id ?? crypto.getRandomValues(new Uint32Array(4)).join('-')
    const { lines } = this.#models.cart
    const attempt = {
      id,
      customer,
      way,
      state: 'paying',
      since: Date.now(),
      order: write(id),
      lines,
    } as const
    const isKept = (one: OrderAttempt) => one.id !== id && (one.customer !== customer || canStillCount(one))
    await orderAttempts.change((all) => [attempt, ...all.filter(isKept)])
    return attempt
  }

  /** What the shop gets to see. */
  #write(id: string, way: OrderAttempt['way'], changes?: JsonRecord): JsonRecord {
    const body = Order.toJson(this.#models.cart, this.#customer || undefined, way !== 'cash')
    return { ...body, ...changes, meta_data: [{ key: ATTEMPT_KEY, value: id }] }
  }

  async #payInApp(
    gateway: Gateway,
    check: () => Promise<void>,
    paidBy?: JsonRecord,
  ): Promise<Order | undefined> {
    // Its money may have come. Cash and the website take none that the shopper doesn't see.
    if ((await orderAttempts.load(this.#customer)).some(isUncertain))
      throw new ShopError('offline', S.orderUncertain)
    const { cart } = this.#models
    let attempt = await this.#begin('gateway', paidBy)
    let obstacle: unknown
    /** Whoever has left for another page of the app, and comes back, finds the payment ended by that one. */
    const goesOn = async () =>
      (await orderAttempts.load(attempt.customer)).some((one) => one.id === attempt.id && isUncertain(one))
    const hasEnded = () => new ShopError('refused', S.nothingCharged)
    const review = async () => {
      obstacle = undefined
      try {
        if (!(await goesOn())) throw hasEnded()
        await check()
      } catch (error) {
        obstacle = error
        throw error
      }
      attempt = await orderAttempts.keep({ ...attempt, order: this.#write(attempt.id, 'gateway', paidBy) })
      return billOf(cart)
    }
    const comeBack = async ({ persisted }: PageTransitionEvent) => {
      if (!persisted || (await goesOn().catch(() => true))) return
      obstacle = hasEnded()
      // Closes the gateway's page, as the shopper would.
      history.back()
    }
    globalThis.addEventListener?.('pageshow', comeBack)
    try {
      await whilePaying(() => gateway.pay(billOf(cart), attempt.id, review))
    } catch (reason) {
      return this.#take(attempt, { says: 'refused', reason })
    } finally {
      globalThis.removeEventListener?.('pageshow', comeBack)
    }
    const order = await this.#goOn(attempt)
    if (!order && obstacle !== undefined) throw obstacle
    if (!order) showSnackBar(S.transactionCancelled)
    return order
  }

  async #payOnWebsite(): Promise<Order | undefined> {
    const { app, user } = this.#models
    let attempt = await this.#begin('website')
    // The body calls the order paid. The website takes no notice of that, and asks for the money itself.
    const cart = { ...attempt.order, token: user.user?.cookie ?? null }
    let url: string
    try {
      url = await Services.getCheckoutUrl(cart, app.langCode)
    } catch (reason) {
      return this.#take(attempt, { says: 'refused', reason })
    }
    const onPaying = (isPaying: boolean) => {
      attempt = { ...attempt, state: isPaying ? 'sent' : 'paying', since: Date.now() }
      void orderAttempts.keep(attempt)
    }
    const page = { url, title: S.payment, readAddress: readOrder, onPaying }
    const seen = await whilePaying(() => openShopPage(page))
    // The shopper may have paid, and closed the page before it could say so.
    if (!seen) return this.#goOn(attempt)
    // Settled before the shop is asked for the rest, which takes a while: a reload would order the same again.
    await this.#take(attempt, { says: 'ordered', order: seen })
    const order = await this.#confirmed(attempt, seen)
    if (attempt.customer) void this.#followUp(attempt, order)
    return order
  }

  /** The page tells no more than the number, and that is all that a guest gets to know. */
  async #confirmed(attempt: OrderAttempt, seen: Order): Promise<Order> {
    const orders = attempt.customer ? await loadOrders(attempt, this.#models.user).catch(() => []) : []
    const known = orders.find((one) => one.number === seen.number || isOrderOf(attempt, one))
    return new Order({ ...(known ?? seen), page: seen.page, customer: attempt.customer || undefined })
  }

  async #finish(attempt: OrderAttempt, order: Order): Promise<Order> {
    const { cart, guestOrder } = this.#models
    // In this order: if the app is closed in between, nothing is left in the cart to be ordered again.
    const ordered = cart.completeOrder(attempt.lines)
    let others: OrderAttempt[] = []
    await orderAttempts.change((all) => {
      others = all.filter(({ id }) => id !== attempt.id)
      return afterOrder(others, attempt)
    })
    const isSamePage = (one: OrderAttempt) =>
      one.way === 'website' && mayStillBePaid(one) && sharesGoods(one, attempt)
    const isOpenPayment = (one: OrderAttempt) => one.customer === attempt.customer && isUncertain(one)
    if (others.some(isSamePage)) warn(S.payPageOpen)
    else if (others.some(isOpenPayment)) warn(S.earlierPaymentOpen)
    if (!attempt.customer) void guestOrder.add(order, ordered)
    else if (order.id) void this.#followUp(attempt, order)
    return withCharge(attempt, order)
  }

  /** What remains to be told to the shop. The order stands, whatever becomes of it. */
  async #followUp({ way }: OrderAttempt, order: Order): Promise<void> {
    const { point, order: orders, user } = this.#models
    const token = user.user?.cookie ?? ''
    // A list that nobody has seen yet is loaded when it first shows.
    if (orders.list.page > 0) void orders.getMyOrder()
    try {
      if (way === 'cash' && paymentSettings.UpdateOrderStatus)
        await Services.updateOrder(order.id, { status: 'processing', token })
      if (!advancedSettings.EnablePointReward || !order.id) return
      await Services.updatePoints(token, order)
      await point.load()
    } catch (error) {
      printLog(`[checkout] after the order: ${String(error)}`)
    }
  }
}

/** The order with what it has cost the shopper: not every gateway takes the last digit. */
function withCharge({ charged, customer, order: sent }: OrderAttempt, made: Order): Order {
  const order = new Order({ ...made, customer: customer || undefined })
  if (charged === undefined) return order
  return new Order({ ...order, total: chargeOf(text(sent.payment_method), order.total), charged })
}

/** Money can still come for it, or an order. What has gone back is settled: the checkout has just said so. */
const canStillCount = (attempt: OrderAttempt) =>
  attempt.state !== 'returned' && (attempt.way === 'gateway' || mayStillBePaid(attempt))

const warn = (text: string) => showSnackBar(text, { duration: 12_000 })

/** Stays until it is read: the shopper may still be at the bank. */
const tellNothingCharged = () =>
  showSnackBar(S.nothingCharged, { action: { label: S.ok, onClick: () => {} } })
