import type { JsonRecord } from '@/common/tools/read'

/** What was sent to the phones of shoppers. */
export interface PushMessage {
  /** A message that is delivered twice has the same id both times. */
  readonly id: string | undefined
  readonly title: string
  readonly body: string
  /** What the shop has added for the app: products of an offer. */
  readonly data: JsonRecord
}

export interface PushListener {
  /** A message has come while the app is open. */
  onArrived(message: PushMessage): void
  /** The shopper has tapped a message, which may have started the app. */
  onTapped(message: PushMessage): void
}

export interface PushService {
  /** Asks the shopper for permission where that is needed. Taps before it aren't lost. */
  start(listener: PushListener): Promise<void>
  /** Whether this phone shows the shop's messages; absent where nobody has to be asked. */
  isAllowed(): Promise<boolean | undefined>
  /** Asks the shopper again, who has changed their mind. */
  askAgain(): Promise<void>
  /** Has messages come to this phone, or none at all. After none, the phone gets another address. */
  receive(isWanted: boolean): Promise<void>
  /** The address of this phone; absent where the service keeps it to itself. */
  token(): Promise<string | undefined>
}
