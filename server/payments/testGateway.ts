import type { GatewayName } from '../../src/common/tools/gatewayMoney.ts'
import { record, type Json } from '../http/read.ts'

interface Refund {
  status: 'succeeded' | 'failed'
  amount: number
}

/** The number of the payment at each gateway, which an order keeps. */
export const references = { stripe: 'pi_1', paypal: 'PAYID-1', tap: 'chg_1', razorpay: 'pay_1' }

/** For tests: one payment, as any of the gateways tells of it. */
export class TestGateway {
  amount = 50.3
  currency = 'AED'
  /** As the gateway names it. */
  status = ''
  refunds: Refund[] = []
  /** What becomes of the next refund. */
  trouble: 'no' | 'failed' | 'lost on the way' | 'its answer lost' = 'no'
  /** What it tells instead of its refunds. */
  otherRefunds: object | undefined
  #name: GatewayName

  constructor(name: GatewayName) {
    this.#name = name
  }

  fetch = (address: string, { method, body = '' }: RequestInit): Response => {
    if (this.status === 'forgotten') return Response.json({}, { status: 404 })
    const sent = String(body)
    const json = sent.startsWith('{')
      ? record(JSON.parse(sent))
      : Object.fromEntries(new URLSearchParams(sent))
    const reply = this[this.#name](`${method} ${new URL(address).pathname}`, json)
    return reply ? Response.json(reply) : Response.json({}, { status: 400 })
  }

  #payBack(amount: number): Refund {
    const { trouble } = this
    this.trouble = 'no'
    const refund: Refund = { status: trouble === 'failed' ? 'failed' : 'succeeded', amount }
    if (trouble !== 'lost on the way') this.refunds.push(refund)
    if (/lost/.test(trouble)) throw new TypeError('The connection was cut.')
    return refund
  }

  /** Some count also what has failed. */
  get #refunded(): number {
    return this.refunds.reduce((sum, { amount }) => sum + amount * 100, 0)
  }

  get #refundsInUnits(): Refund[] {
    return this.refunds.map(({ status, amount }) => ({ status, amount: amount * 100 }))
  }

  stripe(request: string, { amount }: Json): object | undefined {
    if (request === 'GET /v1/refunds') return { data: this.#refundsInUnits }
    if (request === 'POST /v1/refunds') return this.#payBack(Number(amount) / 100)
    if (request.endsWith('/cancel')) {
      if (!this.status.startsWith('requires_')) return undefined
      this.status = 'canceled'
    }
    const charge = { amount_refunded: this.#refunded }
    const units = this.amount * 100
    const money = { amount: units, amount_received: units, currency: 'aed', latest_charge: charge }
    return { id: 'pi_1', client_secret: 'pi_1_secret', status: this.status, ...money }
  }

  paypal(request: string, { amount }: Json): object {
    if (request.endsWith('/refund')) {
      const { status } = this.#payBack(Number(record(amount)['total']))
      return { state: status }
    }
    const refunds = this.refunds.map(({ status, amount: total }) => ({
      refund: { state: status, amount: { total: `-${total}` } },
    }))
    const related_resources = [{ sale: { id: 'SALE-1', state: this.status } }, ...refunds]
    const { amount: total, currency } = this
    const transactions = [{ amount: { total: String(total), currency }, related_resources }]
    return { id: 'PAYID-1', links: [{ rel: 'approval_url', href: 'https://paypal.test' }], transactions }
  }

  tap(request: string, { amount }: Json): object {
    if (request.endsWith('/list') && this.otherRefunds) return this.otherRefunds
    if (request.endsWith('/list'))
      return { refunds: this.refunds.map((refund) => ({ ...refund, charge_id: 'chg_1' })) }
    if (request.endsWith('/refunds')) return this.#payBack(Number(amount))
    return { id: 'chg_1', status: this.status, amount: this.amount, currency: 'AED' }
  }

  razorpay(request: string, { amount }: Json): object {
    if (request.endsWith('/refunds')) return { items: this.#refundsInUnits }
    if (request.endsWith('/refund')) return this.#payBack(Number(amount) / 100)
    if (request.endsWith('/capture')) this.status = 'captured'
    const money = { amount: this.amount * 100, currency: 'AED', amount_refunded: this.#refunded }
    return { id: 'order_1', items: [{ id: 'pay_1', status: this.status, ...money }] }
  }
}
