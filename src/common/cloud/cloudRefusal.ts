/*
 * Turns the cloud's refusal codes into a `ShopError` with words for the shopper, and tells such
 * codes from other texts.
 */
import { S } from '@/messages/S'
import { ShopError } from '../http/ShopError'

/** Why the cloud refuses something. `ShopError.code` holds it. */
export type CloudRefusal =
  | 'bad-code'
  | 'bad-number'
  | 'forbidden'
  | 'not-found'
  | 'too-many-requests'
  | 'wrong-password'

/**
 * Functions, so that the words are looked up when an error is made, not when the module loads.
 */
const words: Record<CloudRefusal, () => string> = {
  'bad-code': () => S.invalidSMSCode,
  'bad-number': () => S.invalidPhoneNumber,
  forbidden: () => S.notAllowed,
  'not-found': () => S.notFound,
  'too-many-requests': () => S.tooManyRequests,
  'wrong-password': () => S.UserNameInCorrect,
}

export function cloudRefusal(code: CloudRefusal, cause?: unknown): ShopError {
  return new ShopError('refused', words[code](), { code, cause })
}

export function isCloudRefusal(code: string | undefined): code is CloudRefusal {
  // `in` would also accept inherited names such as `toString`.
  return code !== undefined && Object.hasOwn(words, code)
}
