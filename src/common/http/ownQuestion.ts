import type { Query } from './address'

/**
 * A page cache knows nothing of the header with the login: it would answer with somebody else's profile, or old orders.
 * So each such question has an address of its own, which nobody can guess.
 */
export function ownQuestion(cookie: string | undefined): Query {
  return cookie ? { _: crypto.getRandomValues(new Uint32Array(4)).join('') } : {}
}
