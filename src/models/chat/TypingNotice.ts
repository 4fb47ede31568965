/** How often the partner is told that the shopper is still typing, in milliseconds. */
const REPEAT_INTERVAL = 4000
/** After this long without a letter the typing has ended, in milliseconds. */
const TYPING_PAUSE = 5000

/** Tells that somebody is typing: not with every letter, and not once they have stopped. */
export class TypingNotice {
  #tell: (isTyping: boolean) => void
  #lastTold = 0
  #pause: ReturnType<typeof setTimeout> | undefined

  constructor(tell: (isTyping: boolean) => void) {
    this.#tell = tell
  }

  type(): void {
    clearTimeout(this.#pause)
    this.#pause = setTimeout(() => this.stop(), TYPING_PAUSE)
    if (Date.now() - this.#lastTold < REPEAT_INTERVAL) return
    this.#lastTold = Date.now()
    this.#tell(true)
  }

  stop(): void {
    if (this.#lastTold !== 0) this.#tell(false)
    this.forget()
  }

  /** Ends the typing without a notice: the message that was sent says it. */
  forget(): void {
    clearTimeout(this.#pause)
    this.#lastTold = 0
  }
}
