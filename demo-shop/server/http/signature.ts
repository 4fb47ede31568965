/*
 * Lets a request pass by returning, and refuses it by throwing a 401. Over https the key and
 * secret are compared directly; over http the signature is computed anew from method, address and
 * parameters, then the timestamp and the nonce are checked. The caller owns the set of used nonces
 * and must pass the same one each time, or a repeated request would go unnoticed.
 */
import { createHmac } from 'node:crypto'
import { Refusal } from '../../../server/http/Refusal.ts'
import { isSameSecret } from './isSameSecret.ts'

export interface Keys {
  consumerKey: string
  consumerSecret: string
}

const needed = [
  'oauth_consumer_key',
  'oauth_timestamp',
  'oauth_nonce',
  'oauth_signature',
  'oauth_signature_method',
]
/**
 * In seconds, like the timestamp, whereas the time passed in is in milliseconds.
 */
const LARGEST_AGE = 15 * 60

/**
 * Checks who asks as WooCommerce does: by the key and the secret in the query over https, by an OAuth 1.0a
 * signature over plain http. A nonce works once.
 */
export function checkSignature(
  method: string,
  address: string,
  keys: Keys,
  { usedNonces, time }: { usedNonces: Set<string>; time: number },
): void {
  const url = new URL(address)
  const query = url.searchParams
  if (url.protocol === 'https:') {
    if (!query.has('consumer_key')) throw mayNotView()
    if (query.get('consumer_key') !== keys.consumerKey) throw refuse('Consumer key is invalid.')
    if (query.get('consumer_secret') !== keys.consumerSecret) throw refuse('Consumer secret is invalid.')
    return
  }

  if (!query.has('oauth_consumer_key')) throw mayNotView()
  // An empty value counts as missing, too.
  const missing = needed.filter((name) => !query.get(name))
  if (missing.length > 0) {
    throw new Refusal(
      401,
      'woocommerce_rest_authentication_missing_parameter',
      `Missing OAuth parameter ${missing.join(', ')}`,
    )
  }
  if (query.get('oauth_consumer_key') !== keys.consumerKey) throw refuse('Consumer key is invalid.')
  if (query.get('oauth_signature_method') !== 'HMAC-SHA1') {
    throw refuse('Invalid signature - signature method is invalid.')
  }
  if (!isSameSecret(query.get('oauth_signature') ?? '', signatureOf(method, url, keys.consumerSecret))) {
    throw refuse('Invalid signature - provided signature does not match.')
  }
  const age = time / 1000 - Number(query.get('oauth_timestamp'))
  // Written as a negation so that a timestamp that isn't a number is refused: NaN is less than
  // nothing. An age of 899 seconds passes and 900 doesn't, in either direction.
  if (!(Math.abs(age) < LARGEST_AGE)) throw refuse('Invalid timestamp.')
  const nonce = `${query.get('oauth_timestamp')} ${query.get('oauth_nonce')}`
  if (usedNonces.has(nonce)) throw refuse('Invalid nonce - nonce has already been used.')
  // Comes last, so a request refused above doesn't use up its nonce.
  usedNonces.add(nonce)
}

function signatureOf(method: string, url: URL, secret: string): string {
  // Names and values are encoded before sorting, because the encoded forms decide the order; equal
  // names are ordered by value. The signature can't cover itself and is left out.
  const parameters = [...url.searchParams]
    .filter(([name]) => name !== 'oauth_signature')
    .map(([name, value]) => [encode(name), encode(value)] as const)
    .toSorted(([one, first], [other, second]) => order(one, other) || order(first, second))
    .map((pair) => pair.join('='))
    .join('&')
  // The parameters are encoded a second time here: "a b" is a%20b in the list and a%2520b in the
  // text to sign.
  const base = [method, url.origin + url.pathname, parameters].map(encode).join('&')
  // In OAuth 1.0a a token's secret follows the "&"; there is no token here, so the sign stands
  // last.
  return createHmac('sha1', `${secret}&`).update(base).digest('base64')
}

/** As RFC 3986 has it, which is stricter than `encodeURIComponent`. */
function encode(value: string): string {
  return encodeURIComponent(value).replace(
    /[!'()*]/g,
    (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`,
  )
}

/**
 * Compares by code units, not by the rules of a language. Equal texts give 0, which lets the
 * comparison of values decide.
 */
function order(one: string, other: string): number {
  return Number(one > other) - Number(one < other)
}

function refuse(message: string): Refusal {
  return new Refusal(401, 'woocommerce_rest_authentication_error', message)
}

function mayNotView(): Refusal {
  return new Refusal(401, 'woocommerce_rest_cannot_view', 'Sorry, you cannot list resources.')
}
