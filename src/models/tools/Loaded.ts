import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx'
import { errorText } from './errorText'
import { latest } from './latest'

/**
 * One thing that the shop answers: its value, whether it is on its way, why it failed. The newest request wins.
 * A model of a single answer is one of these with names of its own.
 */
export class Loaded<T> {
  value: T | undefined = undefined
  isLoading = false
  error: unknown = undefined

  #start = latest()
  #ask: (() => Promise<T>) | undefined

  constructor() {
    makeObservable(this, {
      value: observableRef,
      isLoading: observable,
      error: observableRef,
      message: computed,
      load: actionBound,
      reload: actionBound,
      clear: actionBound,
    })
  }

  /** Why the last request failed, for the shopper. */
  get message(): string | undefined {
    return this.error === undefined ? undefined : errorText(this.error)
  }

  /** Never fails: a failure stands in `error`, and the value stays. */
  async load(ask: () => Promise<T>): Promise<void> {
    const isWanted = this.#start()
    this.#ask = ask
    this.isLoading = true
    this.error = undefined
    let change: () => void
    try {
      const value = await ask()
      change = () => (this.value = value)
    } catch (error) {
      change = () => (this.error = error)
    }
    if (!isWanted()) return
    runInAction(() => {
      change()
      this.isLoading = false
    })
  }

  /** Asks the same again: after a failure, or when the answer depends on what has changed. */
  async reload(): Promise<void> {
    if (this.#ask) await this.load(this.#ask)
  }

  /** Forgets the value and whatever is still on its way. */
  clear(): void {
    this.#start()
    this.#ask = undefined
    this.value = undefined
    this.error = undefined
    this.isLoading = false
  }
}
