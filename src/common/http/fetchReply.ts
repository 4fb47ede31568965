import { MINUTE } from '@/common/tools/milliseconds'
import { readJson } from './readJson'

/** After this long without an answer a question counts as lost, in milliseconds. */
export const READING_TIMEOUT = 15_000
/** For the rest of an answer that has begun: a slow line needs time for a long list. */
const CONTENT_TIMEOUT = MINUTE

/** WordPress then keeps PHP's warnings out of its answer. */
export const asksForJson = { Accept: 'application/json' }

export interface Reply {
  status: number
  /** The JSON of the reply; `undefined` when it holds none. */
  data: unknown
  /** As it came: pages of the website are no JSON. */
  text: string
}

/** `fetch` with an end to the wait: rejects when the reply doesn't begin within `timeout`, or doesn't come to its end. */
export async function fetchReply(
  address: string,
  request?: RequestInit,
  timeout = READING_TIMEOUT,
): Promise<Reply> {
  const connection = new AbortController()
  const cut = () => connection.abort()
  let timer = setTimeout(cut, timeout)
  try {
    const reply = await fetch(address, { ...request, signal: connection.signal })
    clearTimeout(timer)
    timer = setTimeout(cut, CONTENT_TIMEOUT)
    const text = await reply.text()
    return { status: reply.status, data: readJson(text), text }
  } finally {
    clearTimeout(timer)
  }
}
