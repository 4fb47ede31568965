/** An answer in the form that WordPress gives to what it won't do: `{code, message, data}`. */
export class Refusal extends Error {
  readonly status: number
  readonly code: string
  readonly data: Record<string, unknown>

  constructor(status: number, code: string, message: string, data: Record<string, unknown> = {}) {
    super(message)
    this.status = status
    this.code = code
    this.data = data
  }

  toJSON() {
    return { code: this.code, message: this.message, data: { status: this.status, ...this.data } }
  }
}

export function invalidParameter(name: string, reason: string): Refusal {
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

/** What WordPress says when a plugin has crashed. */
export function breakdown(status = 500): Refusal {
  return new Refusal(status, 'internal_server_error', 'There has been a critical error on this website.')
}

export function invalidCookie(): Refusal {
  return new Refusal(401, 'invalid_login', 'Invalid cookie')
}
