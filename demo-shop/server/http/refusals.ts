/*
 * Builds the refusals for bad parameters and cookies, for the caller to throw. A value outside a
 * fixed choice is reported as an invalid parameter, so both share one form.
 */
import { Refusal } from '../../../server/http/Refusal.ts'

export function invalidParameter(name: string, reason: string): Refusal {
  // The reason appears twice, in the params and in the details, under the parameter's name.
  return new Refusal(400, 'rest_invalid_param', `Invalid parameter(s): ${name}`, {
    params: { [name]: reason },
    details: { [name]: { code: 'rest_invalid_type', message: reason, data: null } },
  })
}

/** "status is not one of any, publish, and draft." */
export function notOneOf(name: string, allowed: readonly string[]): Refusal {
  return invalidParameter(name, `${name} is not one of ${listFormat.format(allowed)}.`)
}

const listFormat = new Intl.ListFormat('en')

export function invalidCookie(): Refusal {
  return new Refusal(401, 'invalid_login', 'Invalid cookie')
}
