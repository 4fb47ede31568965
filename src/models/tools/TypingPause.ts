/** Debounce of a search while somebody types, in milliseconds. */
const TYPING_PAUSE = 800

/** Waits until the shopper pauses, so that not every letter is searched for. */
export class TypingPause {
  #timer: ReturnType<typeof setTimeout> | undefined

  /** Begins anew with each letter. */
  wait(search: () => void): void {
    this.end()
    this.#timer = setTimeout(search, TYPING_PAUSE)
  }

  end(): void {
    clearTimeout(this.#timer)
  }
}
