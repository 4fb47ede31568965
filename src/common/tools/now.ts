import { observable, runInAction } from 'mobx'
import { onReturn } from './onReturn'

const returns = observable.box(0)
if (globalThis.document) onReturn(() => runInAction(() => returns.set(returns.get() + 1)))

/**
 * The time, for views that say how long ago something was: they are drawn anew when the shopper comes back to the app,
 * perhaps after days.
 */
export function now(): number {
  returns.get()
  return Date.now()
}
