import type { Query } from './address.ts'
import type { Keys } from './oauth.ts'

/** A question with the shop's key, as WooCommerce wants it: over plain http as a signature, which is good for one request. */
export async function withShopKey(
  address: string,
  query: Query,
  written: Keys,
  method?: string,
): Promise<Query> {
  // People copy them without their first letters.
  const consumerKey = written.consumerKey.replace(/^(ck_)?/, 'ck_')
  const consumerSecret = written.consumerSecret.replace(/^(cs_)?/, 'cs_')
  if (address.startsWith('https:'))
    return { ...query, consumer_key: consumerKey, consumer_secret: consumerSecret }
  const { signQuery } = await import('./oauth.ts')
  return signQuery(address, query, { consumerKey, consumerSecret }, method)
}
