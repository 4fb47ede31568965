import { ShopError } from '@/common/http/ShopError'

/** What the shopper reads about a failure. */
export function errorText(error: unknown): string {
  return (error instanceof ShopError ? error : new ShopError('broken')).message
}
