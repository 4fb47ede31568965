import type { Provider } from '../askProvider'

/** What a document holds: texts, numbers, flags, dates, and lists and records of these. */
export type Fields = Readonly<Record<string, unknown>>

/** In a field that is written, the cloud puts its own clock's time here. It reads back as a `Date`. */
export const serverTime = Symbol.for('serverTime')

export interface CloudDocument {
  readonly id: string
  readonly fields: Fields
}

export interface CloudQuery {
  collection: string
  /** A document without this field is left out. */
  orderBy: string
  descending?: boolean
  /** Only documents where the list in this field holds this text. */
  has?: readonly [field: string, text: string]
  /** Only documents whose `orderBy` field comes after this value. */
  after?: unknown
  limit?: number
}

/**
 * Documents that every device of the shop shares, by paths like `chatRooms/1/chatScreen/2`. What the access rules
 * forbid is refused. Writes fail without a connection, they don't wait for one.
 */
export interface CloudDocuments {
  get(path: string): Promise<Fields | undefined>
  list(query: CloudQuery): Promise<CloudDocument[]>
  /** Lays fields over a document, which is made if it isn't there. What else it holds stays. */
  merge(path: string, fields: Fields): Promise<void>
  /** Like `merge`, for a document that has to be there. */
  update(path: string, fields: Fields): Promise<void>
  /** Answers the id that the new document has got. */
  add(collection: string, fields: Fields): Promise<string>
  /**
   * Reads, then writes all or nothing, with no other write in between. `work` runs again when there was one, so it must
   * do nothing else.
   */
  transact<Answer>(work: (transaction: CloudTransaction) => Promise<Answer>): Promise<Answer>
  /**
   * Shows a document as it is, and again whenever it changes. A lost connection is taken up again by itself; after
   * `fail` nothing more comes. Ends by the answered function.
   */
  watch(path: string, show: (fields: Fields | undefined) => void, fail: (error: Error) => void): () => void
  watchList(
    query: CloudQuery,
    show: (documents: CloudDocument[]) => void,
    fail: (error: Error) => void,
  ): () => void
}

/** All reads come before the first write. */
interface CloudTransaction {
  get(path: string): Promise<Fields | undefined>
  merge(path: string, fields: Fields): void
  add(collection: string, fields: Fields): void
}

/** Who the cloud takes the shopper for. */
export interface CloudUser {
  /** In small letters; absent for whoever signed in with a phone number. */
  readonly email: string | undefined
  readonly isEmailVerified: boolean
  /** What the shopper may act under: the verified e-mail address, or the phone number that got a code. */
  readonly address: string | undefined
}

export interface CloudAuth {
  /** Whoever is signed in, also since an earlier start of the app. */
  user(): Promise<CloudUser | undefined>
  /** The same, asked anew: the shopper may have confirmed the e-mail address meanwhile. */
  refresh(): Promise<CloudUser | undefined>
  /** Calls when another window may have signed somebody in or out, until the answered function is called. */
  watch(listener: () => void): () => void
  /** Whoever the cloud doesn't know gets an account there. */
  signIn(email: string, password: string): Promise<void>
  signInWith(
    provider: Provider,
    proof: { access: string | undefined; id: string | undefined; profile: unknown },
  ): Promise<void>
  /** Has a code sent to a phone, "+" first. Some phones read it by themselves: then `onCode` gets it. */
  sendCode(phoneNumber: string, onCode: (code: string) => void): Promise<PhoneCheck>
  /** Mails a link that confirms the address. */
  sendEmailCheck(): Promise<void>
  /** Mails a link to choose a new password, which confirms the address as well. */
  sendPasswordReset(email: string): Promise<void>
  /** For whoever is signed in. */
  changePassword(current: string, next: string): Promise<void>
  /** Proves to a server of the shop's who is asking; absent when nobody is signed in. */
  idToken(): Promise<string | undefined>
  signOut(): Promise<void>
}

export interface PhoneCheck {
  /** Signs in to the cloud, and answers what proves to the shop whose number it is. */
  confirm(code: string): Promise<{ phoneNumber: string; idToken: string }>
}
