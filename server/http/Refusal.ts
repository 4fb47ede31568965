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

/** What WordPress says when a plugin has crashed. */
export function breakdown(status = 500): Refusal {
  return new Refusal(status, 'internal_server_error', 'There has been a critical error on this website.')
}
