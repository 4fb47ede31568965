import { CapacitorHttp } from '@capacitor/core'
import { platform } from '@/common/platform'
import { ShopError } from './ShopError'

export interface Message {
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH'
  headers?: Record<string, string>
  /** Sent as JSON. */
  body?: unknown
  /** Sent as the fields of a web form, in place of `body`. */
  form?: Record<string, string> | undefined
}

export interface Reply {
  status: number
  /** The JSON of the reply; `undefined` when it holds none. */
  data: unknown
}

/** Sends a request and returns the reply, whatever its status. */
export async function send(
  address: string,
  { method = 'GET', headers, body, form }: Message = {},
): Promise<Reply> {
  const type = form ? 'application/x-www-form-urlencoded' : 'application/json'
  const data = form ?? (body === undefined ? undefined : JSON.stringify(body))
  const request =
    data === undefined
      ? { method, headers: { ...headers } }
      : { method, headers: { ...headers, 'Content-Type': type }, data }
  // The app's own files have relative addresses, which the phone's HTTP client can't request.
  const isOutside = platform.isDevice && address.startsWith('http')
  try {
    return await (isOutside ? sendFromApp(address, request) : sendFromPage(address, request))
  } catch (cause) {
    throw new ShopError('offline', undefined, { cause })
  }
}

interface Request {
  method: string
  headers: Record<string, string>
  data?: string | Record<string, string>
}

async function sendFromPage(address: string, { data, ...request }: Request): Promise<Reply> {
  const body = typeof data === 'object' ? new URLSearchParams(data) : data
  const reply = await fetch(address, body === undefined ? request : { ...request, body })
  return { status: reply.status, data: readJson(await reply.text()) }
}

/** Uses the phone's own HTTP client: CORS would keep a web page from sending the login header to the shop. */
async function sendFromApp(address: string, request: Request): Promise<Reply> {
  const { status, headers, data } = await CapacitorHttp.request({ url: address, ...request })
  const isRead = Object.entries(headers).some(
    ([name, value]) => name.toLowerCase() === 'content-type' && value.includes('json'),
  )
  return { status, data: isRead ? data : readJson(String(data)) }
}

function readJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
