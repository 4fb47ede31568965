import { actionBound, makeObservable, observableRef } from 'mobx'
import { Requests } from './Requests'

/** One answer of the shop: its value, whether it is loading, and why it failed. A model has one as a field. */
export class Loaded<T> extends Requests {
  value: T | undefined = undefined

  #ask: (() => Promise<T>) | undefined

  constructor() {
    super()
    makeObservable(this, {
      value: observableRef,
      load: actionBound,
      reload: actionBound,
      clear: actionBound,
    })
  }

  /** Sends a request. The old value stays until the new one arrives. */
  load(ask: () => Promise<T>): Promise<void> {
    this.#ask = ask
    return this.request(ask, (value) => (this.value = value))
  }

  /** Sends the last request again, after a failure or in another language. */
  async reload(): Promise<void> {
    if (this.#ask) await this.load(this.#ask)
  }

  /** Removes the value and ignores the answer of a running request. */
  clear(): void {
    this.forgetRequest()
    this.#ask = undefined
    this.value = undefined
  }
}
