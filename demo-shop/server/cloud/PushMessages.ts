import { randomUUID } from 'node:crypto'
import type { Json } from '../../../server/http/read.ts'
import type { Outbox } from './Outbox.ts'

/** A message for one phone, in the form of Firebase's. */
interface PushMessage {
  id: string
  title: string
  body: string
  data: Json
  /** The person has tapped it; it may have started the app. */
  isTapped: boolean
}

/** Messages wait for their phone until the app runs. */
export class PushMessages {
  #outbox: Outbox
  #waiting = new Map<string, PushMessage[]>()
  #listeners = new Set<() => void>()
  #lastPhone = ''

  constructor(outbox: Outbox) {
    this.#outbox = outbox
  }

  /** For the phone that was last in use, unless another one is named. */
  send(sent: Partial<PushMessage>, phone = this.#lastPhone): void {
    const message = { id: randomUUID(), title: '', body: '', data: {}, isTapped: false, ...sent }
    this.#waiting.set(phone, [...(this.#waiting.get(phone) ?? []), message])
    this.#outbox.send({ kind: 'push', to: phone, title: message.title, text: message.body })
    for (const listener of this.#listeners) listener()
  }

  /** What the phone hasn't confirmed yet: a page that was left may still hold its connection. */
  of(phone: string): readonly PushMessage[] {
    this.#lastPhone = phone
    return this.#waiting.get(phone) ?? []
  }

  confirm(phone: string, id: string): void {
    this.#waiting.set(
      phone,
      this.of(phone).filter((message) => message.id !== id),
    )
  }

  /** The phone has got another address. */
  forget(phone: string): void {
    this.#waiting.delete(phone)
  }

  listen(listener: () => void): () => void {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }
}
