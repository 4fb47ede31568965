import { record, text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'

/** Money that has come in, less what has gone back, or is on its way. */
export interface Paid {
  /** The gateway's own number of the payment, which the order keeps. */
  reference: string
  amount: number
  currency: string
}

/** What the payment server needs of a gateway. A key is the gateway's own number of what it was asked for. */
export interface Gateway {
  /**
   * Tells what has come in, or is held for the shop. Once the gateway was asked to pay back (`isReturning`), it rejects
   * unless it knows what has gone back.
   */
  find(key: string, isReturning: boolean): Promise<Paid | undefined>
  /**
   * Nothing more shall come in, if the gateway can see to that. What has ended there already is closed. Rejects while money
   * may still come.
   */
  close(key: string): Promise<unknown>
  /** Takes what is only held. */
  take?(key: string): Promise<unknown>
  /** Sends so much back to the shopper. Answers the state of that refund. */
  payBack(key: string, money: Paid): Promise<unknown>
}

/** Whether a refund sends no money, in the words of any gateway. */
export const hasFailed = (status: unknown) => /^(failed|declined|cancell?ed)$/i.test(text(status))

/** What goes back by these refunds. Without any it is what the gateway says itself, which may count those that have failed. */
export function sumOfRefunds(refunds: readonly { status?: unknown; amount?: unknown }[], told = 0): number {
  if (refunds.length === 0) return told
  const sent = refunds.filter(({ status }) => !hasFailed(status))
  return sent.reduce((sum, { amount }) => sum + Number(amount), 0)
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
    const code = reply.status === 404 ? 'payment_missing' : 'payment_refused'
    throw new Refusal(reply.status < 500 ? 400 : 502, code, text(explain(answer)))
  }
}
