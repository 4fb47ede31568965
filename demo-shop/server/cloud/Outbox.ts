/** Something that leaves the shop for a phone or a mailbox. */
export type Sent =
  | { kind: 'code'; to: string; text: string; code: string }
  | { kind: 'mail'; to: string; text: string; link: string }
  | { kind: 'push'; to: string; text: string; title: string }

/** Nothing really leaves: it can be read here. */
export class Outbox {
  readonly sent: Sent[] = []

  send(message: Sent): void {
    this.sent.push(message)
  }
}
