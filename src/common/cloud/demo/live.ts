import { pause } from '@/common/tools/pause'
import { number, record, text, type JsonRecord } from '@/common/tools/read'
import { cloudRefusal, isCloudRefusal } from '../cloudRefusal'
import { addressOf, headers, session } from './ask'

interface Watch {
  wanted: object
  show: (sent: unknown) => void
  fail: (error: Error) => void
  /** What it showed last, so that a new stream doesn't show it again. */
  last?: string
}

/** The pause before a lost stream is connected again, in milliseconds. */
const RECONNECT_DELAY = 1000

/**
 * All that the app watches comes in one stream, since browsers open only six to one address. It starts anew when
 * something else is watched, somebody else is signed in, or the connection is back.
 */
class Live {
  #watches = new Map<number, Watch>()
  #lastId = 0
  #stream = new AbortController()

  constructor() {
    session.watch(() => this.restart())
    globalThis.addEventListener?.('online', () => this.restart())
    // Some browsers keep a stream open although its connection is dead.
    globalThis.addEventListener?.('offline', () => this.#stream.abort())
  }

  watch(wanted: object, show: Watch['show'], fail: Watch['fail']): () => void {
    const id = ++this.#lastId
    this.#watches.set(id, { wanted: { ...wanted, id }, show, fail })
    this.restart()
    return () => {
      if (this.#watches.delete(id)) this.restart()
    }
  }

  restart(): void {
    this.#stream.abort()
    this.#stream = new AbortController()
    void this.#follow(this.#stream.signal)
  }

  async #follow(signal: AbortSignal): Promise<void> {
    // Several watches that begin at once share a stream.
    await pause(0)
    while (!signal.aborted && this.#watches.size > 0) {
      try {
        for await (const line of this.#lines(signal)) if (!signal.aborted) this.#show(line)
      } catch {
        // The loop connects again.
      }
      await pause(RECONNECT_DELAY)
    }
  }

  async *#lines(signal: AbortSignal): AsyncGenerator<JsonRecord> {
    const watches = [...this.#watches.values()].map(({ wanted }) => wanted)
    const body = JSON.stringify({ watches })
    const reply = await fetch(addressOf('live'), { method: 'POST', headers: await headers(), body, signal })
    const reader = reply.body?.pipeThrough(new TextDecoderStream()).getReader()
    let rest = ''
    while (reply.ok && reader) {
      const { done, value } = await reader.read()
      if (done) return
      const lines = (rest + value).split('\n')
      rest = lines.pop() ?? ''
      for (const line of lines) if (line) yield record(JSON.parse(line))
    }
  }

  #show({ id, value, refused }: JsonRecord): void {
    const watch = this.#watches.get(number(id) ?? 0)
    if (!watch) return
    const code = text(refused)
    if (code !== undefined) {
      this.#watches.delete(number(id) ?? 0)
      watch.fail(cloudRefusal(isCloudRefusal(code) ? code : 'forbidden'))
      return
    }
    const shown = JSON.stringify(value)
    if (shown === watch.last) return
    watch.last = shown
    watch.show(value)
  }
}

export const live = new Live()
