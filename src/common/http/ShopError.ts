import { S } from '@/messages/S'
import { isLostCode } from '../lostCode'

/** The shop said no, nobody answered, or the answer could not be used. */
type ShopErrorKind = 'refused' | 'offline' | 'broken'

/** The code by which WooCommerce refuses a product that isn't there. */
export const productGone = 'woocommerce_rest_product_invalid_id'

interface Details {
  code?: string | undefined
  cause?: unknown
}

/** A request that gave nothing usable. Its message is fit for a shopper. */
export class ShopError extends Error {
  override readonly name = 'ShopError'
  readonly kind: ShopErrorKind
  /** The shop's own short name of a refusal, such as "rest_post_invalid_page_number". */
  readonly code: string | undefined

  constructor(kind: ShopErrorKind, message = ownWords(kind), { code, cause }: Details = {}) {
    super(message, { cause })
    this.kind = kind
    this.code = code
  }
}

/** Whether the shop has understood the question and said no. */
export function isRefusal(error: unknown): error is ShopError {
  return error instanceof ShopError && error.kind === 'refused'
}

/** Whether the shop no longer has the product. Other refusals, such as that of a key, say nothing about it. */
export function isProductGone(error: unknown): boolean {
  return isRefusal(error) && error.code === productGone
}

export function isVariationGone(error: unknown): boolean {
  return isRefusal(error) && error.code === 'woocommerce_rest_product_variation_invalid_id'
}

/** Whether the shop has no such route: the plugin that answers it isn't there. */
export function isMissingRoute(error: unknown): boolean {
  return error instanceof ShopError && error.code === 'rest_no_route'
}

/** What the shopper reads about a failure. */
export function errorText(error: unknown): string {
  if (error instanceof ShopError) return error.message
  return ownWords(isLostCode(error) ? 'offline' : 'broken')
}

function ownWords(kind: ShopErrorKind): string {
  if (kind !== 'offline') return S.bookingError
  // Blame the connection only when the device is offline: the shop itself may be down.
  return globalThis.navigator?.onLine === false ? S.noInternetConnection : S.noAnswer
}
