import { platform } from '@/common/platform'
import { MINUTE } from '@/common/tools/milliseconds'
import { asksForJson, fetchReply, READING_TIMEOUT, type Reply } from './fetchReply'
import { readJson } from './readJson'
import { ShopError } from './ShopError'

export interface Message {
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH'
  headers?: Record<string, string>
  /** Sent as JSON. */
  body?: unknown
  /** Sent as the fields of a web form, in place of `body`. */
  form?: Record<string, string> | undefined
  /** The request only asks. Left out, that holds for every GET. */
  isReading?: boolean
}

/** A change takes the shop longer, and mustn't be taken for lost while the shop still works on it. */
const CHANGE_TIMEOUT = MINUTE

/** Sends a request and returns the reply, whatever its status. */
export async function send(
  address: string,
  { method = 'GET', headers, body, form, isReading = method === 'GET' }: Message = {},
): Promise<Reply> {
  const type = form ? 'application/x-www-form-urlencoded' : 'application/json'
  const data = form ?? (body === undefined ? undefined : JSON.stringify(body))
  const request =
    data === undefined
      ? { method, headers: { ...asksForJson, ...headers } }
      : { method, headers: { ...asksForJson, ...headers, 'Content-Type': type }, data }
  // The app's own files have relative addresses, which the phone's HTTP client can't request.
  const isOutside = platform.isDevice && address.startsWith('http')
  const timeout = isReading ? READING_TIMEOUT : CHANGE_TIMEOUT
  try {
    return await (isOutside ? sendFromApp : sendFromPage)(address, request, timeout)
  } catch (cause) {
    throw new ShopError('offline', undefined, { cause })
  }
}

interface Request {
  method: string
  headers: Record<string, string>
  data?: string | Record<string, string>
}

function sendFromPage(address: string, { data, ...request }: Request, timeout: number): Promise<Reply> {
  const body = typeof data === 'object' ? new URLSearchParams(data) : data
  return fetchReply(address, { ...request, ...(body !== undefined && { body }) }, timeout)
}

/** Uses the phone's own HTTP client: CORS would keep a web page from sending the login header to the shop. */
async function sendFromApp(address: string, request: Request, timeout: number): Promise<Reply> {
  const { CapacitorHttp } = await import('@capacitor/core')
  const { status, headers, data } = await CapacitorHttp.request({
    url: address,
    ...request,
    connectTimeout: timeout,
    readTimeout: timeout,
  })
  const isJson = Object.entries(headers).some(
    ([name, value]) => name.toLowerCase() === 'content-type' && value.includes('json'),
  )
  const text = String(data)
  if (!isJson) return { status, data: readJson(text), text }
  // JSON that Android can't read comes as it is.
  return { status, data: typeof data === 'string' ? (readJson(data) ?? data) : data, text }
}
