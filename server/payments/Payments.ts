import { smallestUnitRate } from '../../src/common/tools/currencyUnits.ts'
import { payableAt, type GatewayName } from '../../src/common/tools/gatewayMoney.ts'
import { DAY, MINUTE } from '../../src/common/tools/milliseconds.ts'
import { text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'
import { hasFailed, type Gateway, type Paid } from './gateway.ts'
import type { PaymentRecord, Records } from './records.ts'

/** By then whoever has paid has opened the app again, or never will. */
const PAYMENT_LIFETIME = DAY

/** So long a bank can still turn a refund away, and an owner take what Razorpay only holds. */
const REFUND_PATIENCE = 10 * DAY

/** By then nobody asks about it any more. */
const RECORD_LIFETIME = 365 * DAY

/** By then a gateway tells of a refund that it was asked for. */
const REFUND_DELAY = 10 * MINUTE

/** Anybody can make up payments and close them. A request that was on its way has come long before so many others. */
const MOST_CLOSED_EARLY = 1000

/** What was paid, which order has got it, and what has to go back. */
export class Payments {
  #gateways: Readonly<Record<GatewayName, Gateway>>
  #records: Records
  #turns = new Map<string, Promise<unknown>>()
  /** The last that were closed before they had begun: the request that begins them may still be on its way. */
  #closedEarly = new Set<string>()

  constructor(gateways: Readonly<Record<GatewayName, Gateway>>, records: Records) {
    this.#gateways = gateways
    this.#records = records
  }

  /** Works on one payment at a time, or it could be closed and taken at once. */
  inTurn<Answer>(id: string, work: () => Promise<Answer>): Promise<Answer> {
    if (!/^[\w-]{16,64}$/.test(id)) throw new Refusal(400, 'invalid_id', 'The payment has no id.')
    const turn = (this.#turns.get(id) ?? Promise.resolve()).then(work)
    const end: Promise<unknown> = turn
      .catch(() => {})
      .then(() => this.#turns.get(id) === end && this.#turns.delete(id))
    this.#turns.set(id, end)
    return turn
  }

  /** The gateway's own number of a payment that can still be paid; nothing before it has begun. */
  async keyOf(id: string): Promise<string | undefined> {
    const record = await this.#records.read(id)
    if (record?.isClosed || this.#closedEarly.has(id))
      throw new Refusal(409, 'payment_closed', 'This payment has ended. Please try again.')
    return record?.key
  }

  /** Before the app hears how to pay: else money could come in that no order can be made for. */
  async begin(id: string, gateway: GatewayName, key: string): Promise<void> {
    await this.#records.write(id, { since: Date.now(), gateway, key, isOwing: true })
  }

  async find(id: string): Promise<Paid | undefined> {
    const record = await this.#records.read(id)
    return !record || record.isClosed ? undefined : this.#askGateway(record)
  }

  /** If nothing has come in, nothing may come in from now on. */
  async close(id: string): Promise<Paid | undefined> {
    const record = await this.#records.read(id)
    if (!record) this.#closeEarly(id)
    if (!record || record.isClosed) return undefined
    const paid = (await this.#askGateway(record)) ?? (await this.#end(record))
    if (!paid) await this.#records.write(id, { ...record, isClosed: true })
    return paid
  }

  /** Gives the money to one order, which the shop has made for it. What it has paid too much goes back. */
  async payOrder(id: string, { order, reference, total, currency }: Json): Promise<Paid> {
    const record = await this.#records.read(id)
    if (record?.order !== undefined && record.order !== text(order))
      throw new Refusal(409, 'payment_used', 'This payment was made for another order.', {
        order: record.order,
      })
    // The app was closed for days.
    if (record?.returned) throw new Refusal(402, 'payment_returned', 'The order came too late.')
    // What has gone back of it by now doesn't matter: an order that asks again has its part.
    const paid =
      !record || record.isClosed ? undefined : await this.#askGateway({ ...record, askedAt: undefined })
    if (!record || !paid || paid.reference !== text(reference) || text(order) === '')
      throw new Refusal(402, 'payment_unknown', 'The shop no longer has your payment.')
    const { gateway, key } = record
    const payable = (amount: number) => payableAt(gateway, amount, paid.currency)
    const bill = Number(total)
    const money = record.kept === undefined ? paid : { ...paid, amount: record.kept }
    // Where prices include taxes, rounding may cost a cent.
    const isEnough = bill > 0 && money.amount >= payable(bill - 1 / smallestUnitRate(paid.currency))
    if (!isEnough || text(currency).toUpperCase() !== paid.currency)
      throw new Refusal(402, 'payment_too_small', 'Your payment does not cover the order.')
    if (record.kept !== undefined) return money
    await this.#gateways[gateway].take?.(key)
    const kept = Math.min(payable(bill), paid.amount)
    await this.#settle(id, { ...record, order: text(order), kept })
    return { ...paid, amount: kept }
  }

  /** Ends a payment that no order was made for. Answers what goes back. */
  async giveBack(id: string): Promise<Paid | undefined> {
    const record = await this.#records.read(id)
    if (record?.order !== undefined)
      throw new Refusal(409, 'payment_used', 'An order was made with this payment.', { order: record.order })
    const paid = await this.close(id)
    if (record && paid) await this.#settle(id, { ...record, isClosed: true, returned: paid })
    else if (record?.isClosed) await this.look(id)
    return (await this.#records.read(id))?.returned
  }

  /** Looks whether money has come in for a payment that was closed: its page can still be open. */
  async look(id: string): Promise<void> {
    const record = await this.#records.read(id)
    // What is on its way back already is `tidy`'s business.
    if (record?.isClosed && !record.returned) await this.#settle(id, record)
  }

  /** Once an hour: pays back what no order has asked for within a day, and what couldn't be paid back before. */
  async tidy(): Promise<void> {
    for (const id of await this.#records.ids()) {
      // Whoever asks about a payment without end holds up nobody else's money.
      if (this.#turns.has(id)) continue
      await this.inTurn(id, async () => {
        const record = await this.#records.read(id)
        if (!record || Date.now() < (record.askedAt ?? 0) + REFUND_DELAY) return
        if (!record.isOwing) return isOld(record, RECORD_LIFETIME) ? this.#records.remove(id) : undefined
        if (isOver(record)) await this.#settle(id, record)
        else if (isOld(record)) await this.giveBack(id)
      }).catch((error) => console.error(`Payment ${id}:`, error))
    }
  }

  #closeEarly(id: string): void {
    this.#closedEarly.add(id)
    const [oldest = id] = this.#closedEarly
    if (this.#closedEarly.size > MOST_CLOSED_EARLY) this.#closedEarly.delete(oldest)
  }

  /** What has come in beyond `kept`, as far as the gateway can pay it back. */
  async #askGateway({ gateway: name, key, askedAt }: PaymentRecord, kept = 0): Promise<Paid | undefined> {
    const paid = await this.#gateways[name].find(key, askedAt !== undefined)
    if (!paid) return undefined
    const amount = payableAt(name, paid.amount - kept, paid.currency)
    return amount > 0 ? { ...paid, amount } : undefined
  }

  /** The money can still come in while the gateway is told. */
  async #end(record: PaymentRecord): Promise<Paid | undefined> {
    try {
      await this.#gateways[record.gateway].close(record.key)
      return undefined
    } catch (error) {
      const paid = await this.#askGateway(record)
      if (!paid) throw error
      return paid
    }
  }

  /** Pays back all but what an order has cost. What a gateway refuses now, or doesn't carry out, is tried again later. */
  async #settle(id: string, record: PaymentRecord): Promise<void> {
    const owing = { ...record, isOwing: true }
    await this.#records.write(id, owing)
    try {
      const tooMuch = await this.#askGateway(record, record.kept)
      if (tooMuch) {
        owing.askedAt = Date.now()
        if (record.isClosed) owing.returned ??= tooMuch
        // Before the gateway hears of it, as its answer may get lost.
        await this.#records.write(id, owing)
        const state = await this.#gateways[record.gateway].payBack(record.key, tooMuch)
        if (hasFailed(state)) throw new Error(`The refund is ${text(state)}.`)
      }
      const isSettled = isOver(owing) && Date.now() > (owing.askedAt ?? 0) + REFUND_PATIENCE
      await this.#records.write(id, { ...owing, isOwing: !isSettled })
    } catch (error) {
      console.error(`Payment ${id}, not paid back yet:`, error)
    }
  }
}

const isOld = ({ since }: PaymentRecord, age = PAYMENT_LIFETIME) => Date.now() > since + age

/** Nothing more will come in. */
const isOver = (record: PaymentRecord) =>
  record.order !== undefined || record.returned !== undefined || (record.isClosed === true && isOld(record))
