import { record, text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'

/** Money that has come in, less what has gone back. */
export interface Paid {
  /** The gateway's own number of the payment, which the order keeps. */
  reference: string
  amount: number
  currency: string
}

/** What the payment server needs of a gateway. A key is the gateway's own number of what it was asked for. */
export interface Gateway {
  /** Tells what has come in, or is held for the shop. */
  find(key: string): Promise<Paid | undefined>
  /** Nothing more shall come in, if the gateway can see to that. */
  close(key: string): Promise<unknown>
  /** Takes what is only held. */
  take?(key: string): Promise<unknown>
  /** Sends so much back to the shopper. */
  payBack(key: string, money: Paid): Promise<unknown>
  /** How much has gone back already, where `find` doesn't take it off. */
  paidBack?(key: string): Promise<number>
}

/** Where a gateway answers, and what it knows the shop by. */
export interface Account {
  url: string
  authorization: string
}

/** The authorization of an account that has a name and a secret. */
export const basic = (name = '', secret = '') => `Basic ${btoa(`${name}:${secret}`)}`

/** Carries a request there. In the demo shop it doesn't leave the process. */
export type Fetch = (address: string, init: RequestInit) => Response | Promise<Response>

export type Ask = (path: string, message?: { form?: Json; json?: Json }) => Promise<Json>

/** In milliseconds. The app waits a little longer for its own answer. */
const TIMEOUT = 30_000

/** Asks a gateway. What it refuses is refused with its own words, which `explain` finds in its answer. */
export function gatewayClient(
  fetch: Fetch,
  { url, authorization }: Account,
  explain: (answer: Json) => unknown,
): Ask {
  return async (path, { form, json } = {}) => {
    const type = form ? 'application/x-www-form-urlencoded' : 'application/json'
    const reply = await fetch(url + path, {
      method: form || json ? 'POST' : 'GET',
      headers: { Authorization: authorization, 'Content-Type': type },
      ...(form && { body: new URLSearchParams(form as Record<string, string>) }),
      ...(json && { body: JSON.stringify(json) }),
      signal: AbortSignal.timeout(TIMEOUT),
    })
    const answer = record(await reply.json())
    if (reply.ok) return answer
    throw new Refusal(reply.status < 500 ? 400 : 502, 'payment_refused', text(explain(answer)))
  }
}

/** How many of its smallest units make one: 100 for most currencies. */
export function smallestUnits(currency: string): number {
  const format = new Intl.NumberFormat('en', { style: 'currency', currency })
  return 10 ** (format.resolvedOptions().maximumFractionDigits ?? 2)
}

/** An amount in the smallest unit of its currency. */
export const inUnits = ({ amount, currency }: Paid) => Math.round(amount * smallestUnits(currency))
