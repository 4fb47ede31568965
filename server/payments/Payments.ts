import { DAY } from '../../src/common/tools/milliseconds.ts'
import { text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'
import { inUnits, smallestUnits, type Gateway, type Paid } from './gateway.ts'
import type { GatewayName, PaymentRecord, Records } from './records.ts'

/** By then whoever has paid has opened the app again, or never will. */
const PATIENCE = DAY

/** What was paid, which order has got it, and what has to go back. */
export class Payments {
  #gateways: Readonly<Record<GatewayName, Gateway>>
  #records: Records
  #turns = new Map<string, Promise<unknown>>()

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
    if (record && (record.isClosed || record.order)) throw hasEnded()
    return record?.key
  }

  /** Before the app hears how to pay: else money could come in that no order can be made for. */
  async begin(id: string, gateway: GatewayName, key: string): Promise<void> {
    await this.#records.write(id, { since: Date.now(), gateway, key, isOwing: true })
  }

  async find(id: string): Promise<Paid | undefined> {
    const record = await this.#records.read(id)
    return record?.isClosed ? undefined : this.#askGateway(record)
  }

  /** If nothing has come in, nothing may come in from now on. */
  async close(id: string): Promise<Paid | undefined> {
    const record = (await this.#records.read(id)) ?? { since: Date.now() }
    if (record.isClosed) return undefined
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
    const paid = record?.isClosed ? undefined : await this.#askGateway(record)
    if (!record?.gateway || !record.key || !paid || paid.reference !== text(reference) || text(order) === '')
      throw new Refusal(402, 'payment_unknown', 'The shop has not received your payment.')
    const bill = { ...paid, amount: Number(total) }
    const money = record.kept === undefined ? paid : { ...paid, amount: record.kept }
    // Where prices include taxes, rounding may cost a cent.
    const isEnough = bill.amount > 0 && inUnits(money) >= inUnits(bill) - 1
    if (!isEnough || text(currency) !== paid.currency)
      throw new Refusal(402, 'payment_too_small', 'Your payment does not cover the order.')
    if (record.kept !== undefined) return money
    await this.#gateways[record.gateway].take?.(record.key)
    const kept = Math.min(bill.amount, paid.amount)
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
    for (const id of await this.#records.ids())
      await this.inTurn(id, async () => {
        const record = await this.#records.read(id)
        if (!record?.isOwing) return
        if (isOver(record)) await this.#settle(id, record)
        else if (isOld(record)) await this.giveBack(id)
      }).catch((error) => console.error(`Payment ${id}:`, error))
  }

  async #askGateway(record: PaymentRecord | undefined): Promise<Paid | undefined> {
    return record?.gateway && record.key ? this.#gateways[record.gateway].find(record.key) : undefined
  }

  /** The money can still come in while the gateway is told. */
  async #end(record: PaymentRecord): Promise<Paid | undefined> {
    try {
      if (record.gateway && record.key) await this.#gateways[record.gateway].close(record.key)
      return undefined
    } catch (error) {
      const paid = await this.#askGateway(record)
      if (!paid) throw error
      return paid
    }
  }

  /** Pays back all but what an order has cost. What a gateway refuses now is tried again later. */
  async #settle(id: string, record: PaymentRecord): Promise<void> {
    const owing = { ...record, isOwing: true }
    await this.#records.write(id, owing)
    try {
      const tooMuch = await this.#findTooMuch(record)
      if (tooMuch && record.gateway && record.key) {
        owing.isAsked = true
        if (record.isClosed) owing.returned ??= tooMuch
        // Before the gateway hears of it, as its answer may get lost.
        await this.#records.write(id, owing)
        await this.#gateways[record.gateway].payBack(record.key, tooMuch)
      }
      await this.#records.write(id, { ...owing, isOwing: !isOver(owing) })
    } catch (error) {
      console.error(`Payment ${id}, not paid back yet:`, error)
    }
  }

  async #findTooMuch({ gateway: name, key, kept = 0, isAsked }: PaymentRecord): Promise<Paid | undefined> {
    const gateway = name && this.#gateways[name]
    const paid = gateway && key ? await gateway.find(key) : undefined
    if (!gateway || !key || !paid) return undefined
    const paidBack = isAsked ? ((await gateway.paidBack?.(key)) ?? 0) : 0
    const units = inUnits({ ...paid, amount: paid.amount - kept - paidBack })
    return units > 0 ? { ...paid, amount: units / smallestUnits(paid.currency) } : undefined
  }
}

const isOld = ({ since }: PaymentRecord) => Date.now() > since + PATIENCE

/** Nothing more will come in. */
const isOver = (record: PaymentRecord) =>
  record.order !== undefined || record.returned !== undefined || (record.isClosed === true && isOld(record))

const hasEnded = () => new Refusal(409, 'payment_closed', 'This payment has ended. Please try again.')
