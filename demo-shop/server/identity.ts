import { parse } from './http/body.ts'
import { record } from './http/read.ts'
import { Refusal } from './http/Refusal.ts'

/** What another service (Google, Apple, a phone's code) vouches for. */
interface Identity {
  email?: string
  name?: string
  phone?: string
}

/** A token as such a service hands it out. The stand-in signs with the word "demo". */
export function writeIdentity({ phone, ...identity }: Identity): string {
  const claims = { ...identity, ...(phone && { phone_number: phone }) }
  return `${base64('{"alg":"none"}')}.${base64(JSON.stringify(claims))}.demo`
}

export function readIdentity(token: string): Identity {
  const [, claims, signature] = token.split('.')
  if (!claims || signature !== 'demo') throw new Refusal(401, 'invalid_login', 'Invalid access token.')
  const { email, name, phone_number: phone } = record(parse(Buffer.from(claims, 'base64url').toString()))
  return {
    ...(typeof email === 'string' && { email }),
    ...(typeof name === 'string' && { name }),
    ...(typeof phone === 'string' && { phone }),
  }
}

function base64(text: string): string {
  return Buffer.from(text).toString('base64url')
}
