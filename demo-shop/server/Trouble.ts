import { breakdown, Refusal } from './http/Refusal.ts'

export interface Failure {
  /** A part of the address: "plumo_order/create". */
  path: string
  method?: string
  status?: number
  /** Why the shop refuses; without it, it has broken down. */
  message?: string
  /** The connection breaks in the middle of the answer. */
  cut?: boolean
  /** How many answers fail; one unless said. */
  times?: number
}

/** What a test does to a shop: answers that come late, or not as hoped for. */
export class Trouble {
  private failures: (Failure & { left: number })[] = []
  private delays: { path: string; ms: number }[] = []

  fail(failure: Failure): void {
    this.failures.push({ ...failure, left: failure.times ?? 1 })
  }

  /** Answers whose address holds `path` take this long from now on; 0 ends it. */
  delay(ms: number, path = ''): void {
    this.delays = [{ path, ms }, ...this.delays.filter((delay) => delay.path !== path)]
  }

  async meet({ method, url }: Request): Promise<Response | undefined> {
    const ms = this.delays.find(({ path }) => url.includes(path))?.ms ?? 0
    if (ms > 0) await new Promise((resolve) => setTimeout(resolve, ms))

    const failure = this.failures.find(
      (one) => one.left > 0 && url.includes(one.path) && (one.method ?? method) === method,
    )
    if (!failure) return undefined
    failure.left -= 1
    if (failure.cut) return brokenAnswer()
    const { status = 500, message } = failure
    return Response.json(message ? new Refusal(status, 'refused', message) : breakdown(status), { status })
  }
}

/** Begins like an answer, so that a browser doesn't quietly ask again. */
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
