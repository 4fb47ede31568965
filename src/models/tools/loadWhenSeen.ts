import { onBecomeObserved } from 'mobx'
import type { Loaded } from './Loaded'

/** Asks the shop for what many views share as soon as the first of them shows it, and not before. */
export function loadWhenSeen(loaded: Loaded<unknown>, load: () => Promise<void>): void {
  onBecomeObserved(loaded, 'value', () =>
    // Nothing may change while a view renders.
    queueMicrotask(() => {
      if (loaded.value === undefined && loaded.error === undefined && !loaded.isLoading) void load()
    }),
  )
}
