import type { Json } from '../http/read.ts'
import type { Outbox } from './Outbox.ts'

/** A message for one phone, in the form of Firebase's. */
export interface PushMessage {
  id: string
  title: string
  body: string
  data: Json
  /** The person has tapped it; it may have started the app. */
  isTapped: boolean
}

/** Messages wait for their phone until the app runs. */
export class PushMessages {
  private readonly outbox: Outbox
  private readonly waiting = new Map<string, PushMessage[]>()
  private readonly listeners = new Set<() => void>()
  /** The phone that last asked for its messages. */
  lastPhone = ''

  constructor(outbox: Outbox) {
    this.outbox = outbox
  }

  send(phone: string, message: PushMessage): void {
    this.waiting.set(phone, [...(this.waiting.get(phone) ?? []), message])
    this.outbox.send({ kind: 'push', to: phone, title: message.title, text: message.body })
    for (const listener of this.listeners) listener()
  }

  /** Hands them over, once. */
  take(phone: string): PushMessage[] {
    this.lastPhone = phone
    const messages = this.waiting.get(phone) ?? []
    this.waiting.delete(phone)
    return messages
  }

  listen(listener: () => void): () => void {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }
}
