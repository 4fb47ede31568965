import { actionBound, makeObservable, observableRef } from 'mobx'
import { Requests } from './Requests'

/** One thing that the shop answers. A model of a single answer is one of these with names of its own. */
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

  /** The value stays until the new one is there. */
  load(ask: () => Promise<T>): Promise<void> {
    this.#ask = ask
    return this.request(ask, (value) => (this.value = value))
  }

  /** Asks the same again: after a failure, or when the answer depends on what has changed. */
  async reload(): Promise<void> {
    if (this.#ask) await this.load(this.#ask)
  }

  /** Forgets the value and whatever is still on its way. */
  clear(): void {
    this.forgetRequest()
    this.#ask = undefined
    this.value = undefined
  }
}
