import { parse } from '../../server/http/body.ts'
import { record } from '../../server/http/read.ts'
import { Refusal } from '../../server/http/Refusal.ts'

/** What Google, Facebook or Apple vouches for. */
interface Identity {
  email?: string
  name?: string
  /** The app that the person has signed in to. */
  aud?: string
}

/** This shop's app, as those services know it. */
const ownApp = 'demo'

/** A token as such a service hands it out. The stand-in signs with the word "demo". */
export function writeIdentity(identity: Identity): string {
  return `${base64('{"alg":"none"}')}.${base64(JSON.stringify({ aud: ownApp, ...identity }))}.demo`
}

export function readIdentity(token: string): Identity {
  const [, claims, signature] = token.split('.')
  if (!claims || signature !== 'demo') throw new Refusal(401, 'invalid_login', 'Invalid access token.')
  const { email, name, aud } = record(parse(Buffer.from(claims, 'base64url').toString()))
  // Any other app could use the tokens that its visitors give it.
  if (aud !== ownApp) throw new Refusal(401, 'invalid_login', 'This sign-in was meant for another app.')
  return {
    ...(typeof email === 'string' && { email }),
    ...(typeof name === 'string' && { name }),
  }
}

function base64(text: string): string {
  return Buffer.from(text).toString('base64url')
}
