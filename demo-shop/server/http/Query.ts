import { invalidParameter, notOneOf } from './refusals.ts'

const flags = new Map([
  ['true', true],
  ['1', true],
  ['false', false],
  ['0', false],
])

/** The query of a REST request, read as strictly as WordPress does: "page=null" is an error there too. */
export class Query {
  #values: URLSearchParams

  constructor(url: string) {
    this.#values = new URL(url).searchParams
  }

  text(name: string): string {
    return this.#values.get(name) ?? ''
  }

  integer(name: string, usual: number, least = 1, most = Number.MAX_SAFE_INTEGER): number {
    const value = this.#values.get(name)
    if (value === null) return usual
    if (!/^-?\d+$/.test(value)) throw invalidParameter(name, `${name} is not of type integer.`)
    const number = Number(value)
    if (number >= least && number <= most) return number
    const range =
      most === Number.MAX_SAFE_INTEGER
        ? `greater than or equal to ${least}`
        : `between ${least} (inclusive) and ${most} (inclusive)`
    throw invalidParameter(name, `${name} must be ${range}`)
  }

  /** Undefined when it wasn't asked for. */
  flag(name: string): boolean | undefined {
    const value = this.#values.get(name)
    if (value === null) return undefined
    if (flags.has(value)) return flags.get(value)
    throw invalidParameter(name, `${name} is not of type boolean.`)
  }

  /** "5,7," means 5 and 7. A word is the number 0, which nothing has. */
  ids(name: string): number[] {
    const parts = this.text(name).split(/[\s,]+/)
    return parts.filter(Boolean).map((part) => Number.parseInt(part, 10) || 0)
  }

  oneOf<T extends string>(name: string, allowed: readonly T[], usual: T): T {
    const value = this.#values.get(name)
    if (value === null) return usual
    const found = allowed.find((one) => one === value)
    if (found) return found
    throw notOneOf(name, allowed)
  }

  /** The price bounds are written as texts; one without a number is none. */
  amount(name: string): number | undefined {
    const amount = Number.parseFloat(this.text(name))
    return Number.isNaN(amount) ? undefined : amount
  }
}
