import { plainText } from '@/common/tools/decodeText'
import { filledText, record } from '@/common/tools/read'
import { withQuery, type Query } from './address'
import { refusedLogin } from './refusedLogin'
import { send, type Message } from './send'
import { ShopError } from './ShopError'

export interface JsonRequest extends Message {
  query?: Query
  /** The login of whoever asks. */
  cookie?: string | undefined
  /** Said to the shopper when the shop refuses without a word. */
  refusal?: string
  /** The one status that means "done", where others of the 2xx do not. */
  doneStatus?: number
}

/**
 * Error codes of WordPress itself: a plugin is missing, has crashed or is being updated. They say nothing about the
 * request, and their messages aren't fit for shoppers.
 */
const breakdowns = new Set(['rest_no_route', 'internal_server_error', 'wp_die'])

/** Sends a request and returns the JSON of the reply. Anything else becomes a `ShopError`. */
export async function requestJson(
  address: string,
  { query = {}, cookie, refusal, doneStatus, headers, ...message }: JsonRequest = {},
): Promise<unknown> {
  const { status, data } = await send(withQuery(address, query), {
    ...message,
    headers: { ...headers, ...(cookie && { 'User-Cookie': cookie }) },
  })
  if (cookie && (status === 401 || status === 403)) refusedLogin.tell()
  const isDone = doneStatus === undefined ? status >= 200 && status < 300 : status === doneStatus
  const words = filledText(record(data).message)
  if (isDone && data !== undefined && !words) return data
  const code = filledText(record(data).code)
  if (code && breakdowns.has(code)) throw new ShopError('broken', undefined, { code })
  // WordPress writes its messages in HTML.
  if (words) throw new ShopError('refused', plainText(words), { code })
  if (refusal && status < 500) throw new ShopError('refused', refusal)
  throw new ShopError('broken')
}
