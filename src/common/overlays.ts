import { makeAutoObservable, observableRef } from 'mobx'

type Close = () => void

/**
 * What lies open above the pages: sheets, dialogs, galleries. "Back" closes the last one
 * before it leaves a page, so each of them registers its close while it is open.
 */
class Overlays {
  private open: readonly Close[] = []

  constructor() {
    makeAutoObservable<this, 'open'>(this, { open: observableRef })
  }

  get count() {
    return this.open.length
  }

  /** Returns the function that takes the overlay off the list. That one is idempotent: it may be called twice. */
  add(close: Close): () => void {
    const entry = () => close()
    this.open = [...this.open, entry]
    return () => this.remove(entry)
  }

  closeLast() {
    const last = this.open.at(-1)
    if (!last) return false
    this.remove(last)
    last()
    return true
  }

  private remove(entry: Close) {
    this.open = this.open.filter((other) => other !== entry)
  }
}

export const overlays = new Overlays()
