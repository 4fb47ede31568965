import { breakdown, Refusal } from '../../server/http/Refusal.ts'
import { pause } from '../../src/common/tools/pause.ts'

/** Before the shop handles a request, or after it: then an order is made, but its answer is late or lost. */
type Moment = 'before' | 'after'

export interface Failure {
  /** A part of the address: "plumo_order/create". */
  path: string
  method?: string
  when?: Moment
  status?: number
  /** The shop refuses with this message. Without one it answers as if it had crashed. */
  message?: string
  /** The connection breaks in the middle of the answer. */
  cut?: boolean
  /** How many answers fail. One by default. */
  times?: number
}

interface Delay {
  path: string
  ms: number
  when: Moment
}

/** Lets a test delay the shop's answers, or make them fail. */
export class Trouble {
  #failures: (Failure & { left: number })[] = []
  #delays: Delay[] = []

  /** Answers a function that ends it. */
  fail(failure: Failure): () => void {
    const entry = { ...failure, left: failure.times ?? 1 }
    this.#failures.push(entry)
    return () => void (entry.left = 0)
  }

  /** Delays all answers whose address contains `path`, until it is called with 0 milliseconds. */
  delay(ms: number, path = '', when: Moment = 'before'): void {
    const others = this.#delays.filter((delay) => delay.path !== path || delay.when !== when)
    this.#delays = [{ path, ms, when }, ...others]
  }

  /** Answers a request with what `work` returns, or with the next failure that a test has asked for. */
  async answer(request: Request, work: () => Response | Promise<Response>): Promise<Response> {
    await this.#rest(request, 'before')
    const failure = this.#nextFailure(request)
    if (failure && failure.when !== 'after') return failedAnswer(failure)
    const reply = await work()
    await this.#rest(request, 'after')
    return failure ? failedAnswer(failure) : reply
  }

  async #rest({ url }: Request, when: Moment): Promise<void> {
    const ms = this.#delays.find((delay) => delay.when === when && url.includes(delay.path))?.ms ?? 0
    if (ms > 0) await pause(ms)
  }

  #nextFailure({ method, url }: Request): Failure | undefined {
    const failure = this.#failures.find(
      (one) => one.left > 0 && url.includes(one.path) && (one.method ?? method) === method,
    )
    if (failure) failure.left -= 1
    return failure
  }
}

function failedAnswer({ cut, status = 500, message }: Failure): Response {
  if (cut) return brokenAnswer()
  return Response.json(message ? new Refusal(status, 'refused', message) : breakdown(status), { status })
}

/** A reply that breaks off after its first bytes. Browsers silently retry a request that got no bytes at all. */
function brokenAnswer(): Response {
  const start = new TextEncoder().encode('{"')
  let begun = false
  const body = new ReadableStream({
    pull(controller) {
      if (begun) controller.error(new TypeError('The connection was cut.'))
      else controller.enqueue(start)
      begun = true
    },
  })
  return new Response(body, { headers: { 'Content-Type': 'application/json', 'Content-Length': '1000' } })
}
