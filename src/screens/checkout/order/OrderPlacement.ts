import { makeAutoObservable, runInAction } from 'mobx'
import { advancedSettings, paymentSettings } from '@/common/config'
import { isRefusal, ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { text } from '@/common/tools/read'
import { checkoutTexts } from '@/messages/checkoutTexts'
import { S } from '@/messages/S'
import { Order } from '@/entities/Order'
import type { User } from '@/entities/User'
import type { Models } from '@/models/Models'
import { Services } from '@/services/Services'
import { gatewayOf } from '@/widgets/payment/gateways'
import { payOnWebsite } from '@/widgets/payment/payOnWebsite'
import { isSameOrder, isUnpaid, sentOrder, type SentOrder } from './sentOrder'

/** After this an answer counts as lost: no web server works on an order for longer. */
const PATIENCE = 60_000
const PATIENCE_WITH_LISTS = 20_000
/** So long after it was sent, an order may still turn up among the shopper's orders. */
const ARRIVAL = 8000
const PAUSE = 1500

/** Money that has come in for an order that the shop hasn't taken. */
interface Payment {
  readonly reference: string
  /** The shop has said no, so another try may not help. */
  readonly isRefused: boolean
}

/**
 * Makes one order of the cart, whatever happens on the way: a lost answer, a restart, a refusal after the money has
 * come. Before anything is sent once more, it looks among the shopper's orders.
 */
export class OrderPlacement {
  payment: Payment | undefined = undefined
  #models: Models
  #known: Promise<readonly Order[]> | undefined

  constructor(models: Models) {
    this.#models = models
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get isPaid(): boolean {
    return this.payment !== undefined
  }

  /** Fetches ahead what placing the order begins with. */
  prepare(): void {
    this.#knownOrders().catch(() => undefined)
  }

  /** The order of the last time, if the app never heard what became of it and the shop has it. */
  resume(): Promise<Order | undefined> {
    return alone(this.#resume)
  }

  #resume = async (): Promise<Order | undefined> => {
    const sent = await sentOrder.load(this.#user.id)
    if (!sent) return undefined
    // The shopper has closed the website's page, so nothing is under way there any more.
    const order = await this.#find(sent, sent.way === 'website' ? 0 : sent.time + ARRIVAL)
    if (order) return this.#finish(sent, order)
    return sent.way === 'gateway' ? this.#send(sent) : undefined
  }

  /** Has the shopper pay, and orders. Answers nothing when the shopper has left the payment. */
  async place(): Promise<Order | undefined> {
    const earlier = await this.resume()
    if (earlier) return earlier
    const { cart } = this.#models
    if (!cart.paymentMethod) throw new ShopError('refused', S.chooseYourPaymentMethod)
    const loadGateway = gatewayOf(cart.paymentMethod)
    if (loadGateway) {
      // Before the money comes: it is for the cart as it is now.
      const sent = await this.#write('gateway')
      const reference = await (await loadGateway()).pay(cart)
      if (reference === undefined) return undefined
      return this.#send({ ...sent, order: { ...sent.order, transaction_id: reference }, time: Date.now() })
    }
    if (cart.paymentMethod.id === 'cod') return this.#send(await this.#write('cash'))
    return this.#payOnWebsite()
  }

  /** The shopper settles a payment with the shop: what it was for leaves the cart, and something else can be ordered. */
  async leaveToShop(): Promise<void> {
    const sent = await sentOrder.load(this.#user.id)
    if (sent) await sentOrder.forget(sent)
    this.#models.cart.completeOrder(sent?.lines ?? [])
    runInAction(() => (this.payment = undefined))
  }

  get #user(): User {
    const { user } = this.#models.user
    if (!user) throw new ShopError('refused', S.loginToYourAccount)
    return user
  }

  async #payOnWebsite(): Promise<Order | undefined> {
    const sent = await this.#write('website')
    await sentOrder.keep(sent)
    const confirmed = await payOnWebsite(this.#models).catch((error: unknown) => this.#giveUp(sent, error))
    // The page tells no more than the number. One that was closed too early tells nothing, though it may be paid for.
    const orders = await this.#loadOrders().catch(() => [])
    const isIt = (one: Order) => one.number === confirmed?.number || isSameOrder(sent, one)
    const order = orders.find(isIt) ?? confirmed
    if (order) return this.#finish(sent, order)
    // What it may have begun is not the order of the next try.
    this.#known = undefined
    return undefined
  }

  async #write(way: SentOrder['way']): Promise<SentOrder> {
    const { cart } = this.#models
    // The website goes on with an order that it began and nobody paid for.
    const isOld = (order: Order) => way !== 'website' || !isUnpaid(order)
    return {
      customer: this.#user.id,
      order: Order.toJson(cart, this.#user.id, way === 'gateway'),
      lines: cart.lines.map(({ key, quantity }) => ({ key, quantity })),
      known: (await this.#knownOrders()).filter(isOld).map(({ id }) => id),
      way,
      time: Date.now(),
    }
  }

  async #send(sent: SentOrder): Promise<Order> {
    await sentOrder.keep(sent)
    let order: Order | undefined
    try {
      const answer = Services.createOrder({ order: sent.order, user: this.#models.user })
      order = await within(PATIENCE, answer)
    } catch (error) {
      // A shop can fail with words after it has created the order.
      order = await this.#find(sent, isRefusal(error) ? 0 : sent.time + ARRIVAL)
      if (!order) return this.#giveUp(sent, error)
    }
    return this.#finish(sent, order)
  }

  /** There is no order. One that was refused needn't be looked for later; perhaps the sign-in has run out. */
  async #giveUp(sent: SentOrder, error: unknown): Promise<never> {
    const isRefused = isRefusal(error)
    const reference = text(sent.order.transaction_id) ?? ''
    if (sent.way === 'gateway') runInAction(() => (this.payment = { reference, isRefused }))
    else if (isRefused) await sentOrder.forget(sent)
    if (isRefused) await this.#models.user.refresh()
    throw error
  }

  /** Looks for the order until the time has come; rejects when the shop can't be asked. */
  async #find(sent: SentOrder, until: number): Promise<Order | undefined> {
    for (;;) {
      const orders = await this.#loadOrders().catch(() => undefined)
      const order = orders?.find((one) => isSameOrder(sent, one))
      if (order) return order
      if (Date.now() > until) {
        if (orders) return undefined
        return this.#giveUp(sent, new ShopError('offline', checkoutTexts.unsure))
      }
      await new Promise((resolve) => setTimeout(resolve, PAUSE))
    }
  }

  async #finish(sent: SentOrder, order: Order): Promise<Order> {
    await sentOrder.forget(sent)
    this.#models.cart.completeOrder(sent.lines)
    void this.#followUp(sent, order)
    return order
  }

  /** What remains to be told to the shop. The order stands, whatever becomes of it. */
  async #followUp({ way }: SentOrder, order: Order): Promise<void> {
    const { point, order: orders } = this.#models
    const token = this.#user.cookie ?? ''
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

  async #knownOrders(): Promise<readonly Order[]> {
    this.#known ??= this.#loadOrders()
    try {
      return await this.#known
    } catch (error) {
      this.#known = undefined
      throw error
    }
  }

  #loadOrders(): Promise<Order[]> {
    return within(PATIENCE_WITH_LISTS, Services.getMyOrders({ userModel: this.#models.user, page: 1 }))
  }
}

/** One at a time, also in other windows or after the shopper has come back: each would send a paid order once more. */
function alone<Answer>(work: () => Promise<Answer>): Promise<Answer> {
  // Over plain http there are no locks.
  const { locks } = globalThis.navigator ?? {}
  return locks ? locks.request('sentOrder', work) : work()
}

function within<Answer>(time: number, answer: Promise<Answer>): Promise<Answer> {
  const silence = new Promise<never>((_, reject) => setTimeout(() => reject(new ShopError('offline')), time))
  return Promise.race([answer, silence])
}
