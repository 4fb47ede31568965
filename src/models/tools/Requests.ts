import { computed, makeObservable, observable, observableRef, runInAction } from 'mobx'
import { errorText } from '@/common/http/ShopError'
import { latest } from './latest'

/**
 * What a model asks the shop, one thing at a time: whether an answer is on its way, and why the last one didn't come. A
 * newer request makes the answer of an older one void.
 */
export class Requests {
  isLoading = false
  error: unknown = undefined

  #start = latest()

  constructor() {
    makeObservable(this, { isLoading: observable, error: observableRef, message: computed })
  }

  /** Why the last request failed, for the shopper. */
  get message(): string | undefined {
    return this.error === undefined ? undefined : errorText(this.error)
  }

  /** Never fails: a failure stands in `error`. */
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

  /** Whatever is on its way is void. */
  protected forgetRequest(): void {
    this.#start()
    this.isLoading = false
    this.error = undefined
  }
}
