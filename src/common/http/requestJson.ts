import { plainText } from '@/common/tools/decodeText'
import { pause } from '@/common/tools/pause'
import { filledText, record } from '@/common/tools/read'
import { S } from '@/messages/S'
import { withQuery, type Query } from './address'
import type { Reply } from './fetchReply'
import { refusedLogin } from './refusedLogin'
import { send, type Message } from './send'
import { ShopError } from './ShopError'

export type JsonReply = Pick<Reply, 'status' | 'data'>

export interface JsonRequest extends Message {
  /** A function, if each try needs a query of its own, such as a new signature. */
  query?: Query | (() => Promise<Query>)
  /** The login of whoever asks. */
  cookie?: string | undefined
  /** Said to the shopper when the shop refuses without a word. */
  refusal?: string
  /** The reply to the first try, where somebody has made it already. */
  asked?: Promise<JsonReply> | undefined
  /** The one status that means "done", where others of the 2xx do not. */
  doneStatus?: number
}

/**
 * Error codes of WordPress itself: a plugin is missing, has crashed or is being updated. They say nothing about the
 * request, and their messages aren't fit for shoppers.
 */
const breakdowns = new Set(['rest_no_route', 'internal_server_error', 'wp_die'])

const RETRY_DELAY = 1000
/** The status by which a server puts off who asks many things at once. */
const TOO_MANY = 429
const MOST_TRIES = 5

/**
 * Sends a request and returns the JSON of the reply. Anything else becomes a `ShopError`. A request that only asks is sent
 * once more when there was no answer, or the shop had broken down, and some times more when it was asked too much at once.
 */
export async function requestJson(
  address: string,
  { query = {}, cookie, refusal, doneStatus, headers, asked, ...message }: JsonRequest = {},
): Promise<unknown> {
  const ask = async () =>
    send(withQuery(address, typeof query === 'function' ? await query() : query), {
      ...message,
      headers: { ...headers, ...(cookie && { 'User-Cookie': cookie }) },
    })
  const { isReading = (message.method ?? 'GET') === 'GET' } = message
  const { status, data } = await (isReading ? askAgain(ask, asked) : ask())
  if (cookie && (status === 401 || status === 403)) refusedLogin.tell()
  const isDone = doneStatus === undefined ? status >= 200 && status < 300 : status === doneStatus
  const words = filledText(record(data).message)
  if (isDone && data !== undefined && !words) return data
  const code = filledText(record(data).code)
  // The payment server says of what there were too many.
  if (status === 503 || (status === TOO_MANY && !words)) throw new ShopError('broken', S.shopPaused, { code })
  if (code && breakdowns.has(code)) throw new ShopError('broken', undefined, { code })
  // WordPress writes its messages in HTML.
  if (words) throw new ShopError('refused', plainText(words), { code })
  if (refusal && status < 500) throw new ShopError('refused', refusal)
  throw new ShopError('broken')
}

/** Until there is an answer, or asking again won't bring one. */
async function askAgain(ask: () => Promise<JsonReply>, asked?: JsonRequest['asked']): Promise<JsonReply> {
  try {
    const reply = (await asked) ?? (await ask())
    if (reply.status < 500 && reply.status !== TOO_MANY) return reply
  } catch (cause) {
    // Without a connection another try has to wait until the device is online again.
    if (globalThis.navigator?.onLine === false) throw new ShopError('offline', undefined, { cause })
  }
  for (let tries = 1; ; tries++) {
    await pause(RETRY_DELAY)
    const reply = await ask()
    // A page of many lists is more than such a server answers in one second. One with words for it limits this very question.
    const isPutOff = reply.status === TOO_MANY && !filledText(record(reply.data).message)
    if (!isPutOff || tries === MOST_TRIES) return reply
  }
}
