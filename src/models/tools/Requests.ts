import { computed, makeObservable, observable, observableRef, runInAction } from 'mobx'
import { errorText } from '@/common/http/ShopError'
import { latest } from './latest'

/**
 * The state of a request: whether it is loading, and the error of the last one. A new request makes the older one stale:
 * its answer is ignored.
 */
export class Requests {
  isLoading = false
  error: unknown = undefined

  #start = latest()

  constructor() {
    makeObservable(this, { isLoading: observable, error: observableRef, message: computed })
  }

  /** The error as a text for the shopper. */
  get message(): string | undefined {
    return this.error === undefined ? undefined : errorText(this.error)
  }

  /** Never rejects. A failure is stored in `error`. */
  protected async request<Answer>(ask: () => Promise<Answer>, take: (answer: Answer) => void): Promise<void> {
    const isWanted = this.#start()
    this.isLoading = true
    this.error = undefined
    let change: () => void
    try {
      const answer = await ask()
      change = () => take(answer)
    } catch (error) {
      change = () => (this.error = error)
    }
    if (!isWanted()) return
    runInAction(() => {
      change()
      this.isLoading = false
    })
  }

  /** Ignores the answer of a running request. */
  protected forgetRequest(): void {
    this.#start()
    this.isLoading = false
    this.error = undefined
  }
}
