import { joinAddress, type Query, withQuery } from '@/common/http/address'
import { ownQuestion } from '@/common/http/ownQuestion'
import { takePageAnswer } from '@/common/http/pageAnswers'
import { requestJson, type JsonRequest } from '@/common/http/requestJson'
import { isRefusal, ShopError } from '@/common/http/ShopError'
import { withShopKey } from '@/common/http/withShopKey'
import { printLog, printMistake } from '@/common/log'

interface ShopAccess {
  readonly url: string
  readonly consumerKey: string
  readonly consumerSecret: string
}

interface Reading {
  version?: 2 | 3
  /** The login of whoever the answer belongs to: the app's key reads the catalogue only. */
  cookie?: string | undefined
  /** The app does without it where the shop's key isn't allowed to read it. */
  isOptional?: boolean
}

interface RouteRequest extends JsonRequest {
  query?: Query
}

/** Asks a WordPress site that runs WooCommerce. */
export class WooCommerceAPI {
  readonly url: string
  #access: ShopAccess

  constructor(access: ShopAccess) {
    this.url = access.url
    this.#access = access
  }

  /** Reads from WooCommerce's own API, which wants the shop's key. */
  async getAsync(
    endPoint: string,
    query: Query = {},
    { version = 2, cookie, isOptional = cookie !== undefined }: Reading = {},
  ): Promise<unknown> {
    const address = joinAddress(this.url, `wp-json/wc/v${version}/${endPoint}`)
    const unsigned = withQuery(endPoint, query)
    printLog(`[woocommerce_api] getAsync START ${unsigned}`)
    const request = requestJson(address, {
      // Each signature is good for one request.
      query: () => withShopKey(address, { ...query, ...ownQuestion(cookie) }, this.#access),
      cookie,
      asked: takePageAnswer(withQuery(address, query)),
    })
    const reply = await (isOptional ? request : request.catch((error) => tellRefusedKey(error, endPoint)))
    printLog(`[woocommerce_api] getAsync END ${unsigned}`)
    return reply
  }

  async getList(endPoint: string, query?: Query, reading?: Reading): Promise<readonly unknown[]> {
    return listReply(await this.getAsync(endPoint, query, reading))
  }

  /** Asks a route that needs no key: of the shop's companion plugin or of its marketplace. */
  askRoute(route: string, { query, ...request }: RouteRequest = {}): Promise<unknown> {
    const { method = 'GET', cookie } = request
    const own = method === 'GET' && ownQuestion(cookie)
    return requestJson(joinAddress(this.url, `wp-json/${route}`), { ...request, query: { ...query, ...own } })
  }

  async askRouteForList(route: string, request?: RouteRequest): Promise<readonly unknown[]> {
    return listReply(await this.askRoute(route, request))
  }
}

/** Logs a refused API key for the developer and rethrows: shoppers only see that loading failed. */
function tellRefusedKey(error: unknown, endPoint: string): never {
  if (isRefusal(error) && error.code && keyRefusals.has(error.code)) {
    printMistake(`[woocommerce_api] the shop refuses VITE_CONSUMER_KEY for "${endPoint}": ${error.message}`)
  }
  throw error
}

const keyRefusals = new Set(['woocommerce_rest_authentication_error', 'woocommerce_rest_cannot_view'])

export function listReply(reply: unknown): readonly unknown[] {
  if (!Array.isArray(reply)) throw new ShopError('broken')
  return reply
}
