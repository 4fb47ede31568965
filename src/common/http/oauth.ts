import { percentEncode, queryText, type Query } from './address'

interface Keys {
  consumerKey: string
  consumerSecret: string
}

/** The query of a GET with its OAuth 1.0a signature, as a shop without https asks for it. */
export async function signQuery(
  address: string,
  query: Query,
  { consumerKey, consumerSecret }: Keys,
): Promise<Query> {
  const parameters: Query = {
    ...query,
    oauth_consumer_key: consumerKey,
    oauth_nonce: crypto.getRandomValues(new Uint32Array(4)).join(''),
    oauth_signature_method: 'HMAC-SHA1',
    oauth_timestamp: Math.floor(Date.now() / 1000),
    oauth_version: '1.0',
  }
  const sorted = Object.fromEntries(Object.entries(parameters).sort(([a], [b]) => (a < b ? -1 : 1)))
  const signedText = ['GET', address, queryText(sorted)].map(percentEncode).join('&')
  const signature = await sign(signedText, `${percentEncode(consumerSecret)}&`)
  return { ...sorted, oauth_signature: btoa(String.fromCharCode(...signature)) }
}

async function sign(text: string, secret: string): Promise<Uint8Array> {
  const message = new TextEncoder().encode(text)
  const bytes = new TextEncoder().encode(secret)
  // Browsers refuse to a page that another computer sends over plain http, such as a demo shop that a phone opens.
  if (!crypto.subtle) return (await import('./hmacSha1')).hmacSha1(bytes, message)
  const key = await crypto.subtle.importKey('raw', bytes, { name: 'HMAC', hash: 'SHA-1' }, false, ['sign'])
  return new Uint8Array(await crypto.subtle.sign('HMAC', key, message))
}
