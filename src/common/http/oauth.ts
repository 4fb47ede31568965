import { hmac } from '@noble/hashes/hmac.js'
import { sha1 } from '@noble/hashes/legacy.js'
import { utf8ToBytes } from '@noble/hashes/utils.js'
import { percentEncode, queryText, type Query } from './address.ts'

export interface Keys {
  readonly consumerKey: string
  readonly consumerSecret: string
}

/** The query of a request with its OAuth 1.0a signature, as a shop without https asks for it. */
export function signQuery(
  address: string,
  query: Query,
  { consumerKey, consumerSecret }: Keys,
  method = 'GET',
): Query {
  const parameters: Query = {
    ...query,
    oauth_consumer_key: consumerKey,
    oauth_nonce: crypto.getRandomValues(new Uint32Array(4)).join(''),
    oauth_signature_method: 'HMAC-SHA1',
    oauth_timestamp: Math.floor(Date.now() / 1000),
    oauth_version: '1.0',
  }
  const sorted = Object.fromEntries(Object.entries(parameters).sort(([a], [b]) => (a < b ? -1 : 1)))
  const signedText = [method, address, queryText(sorted)].map(percentEncode).join('&')
  const signature = hmac(sha1, utf8ToBytes(`${percentEncode(consumerSecret)}&`), utf8ToBytes(signedText))
  return { ...sorted, oauth_signature: btoa(String.fromCharCode(...signature)) }
}
