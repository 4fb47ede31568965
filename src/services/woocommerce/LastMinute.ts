import { MINUTE } from '@/common/tools/milliseconds'
/** For so long, in milliseconds, what the shop has said needs no other question. */
const LIFETIME = MINUTE

const isYoung = ({ at }: { at: number }) => Math.abs(Date.now() - at) < LIFETIME

/** What the shop has said in the last minute, by what it was asked. */
export class LastMinute<Answer> {
  /** The oldest come first. */
  #answers = new Map<string, { readonly at: number; readonly answer: Answer }>()

  get(question: string): Answer | undefined {
    const known = this.#answers.get(question)
    return known && isYoung(known) ? known.answer : undefined
  }

  set(question: string, answer: Answer): void {
    this.#answers.delete(question)
    for (const [old, known] of this.#answers) {
      if (isYoung(known)) break
      this.#answers.delete(old)
    }
    this.#answers.set(question, { at: Date.now(), answer })
  }
}
