import { decodedText } from '@/common/tools/decodeText'
import { filledText, flag, list, record, text, type JsonRecord } from '@/common/tools/read'
import { or, readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'
import { addressField, type Address } from './Address'

/** The signed-in shopper or vendor. */
export class User {
  readonly id: string = ''
  readonly loggedIn: boolean = false
  readonly name: string = ''
  readonly firstName?: string
  readonly lastName?: string
  readonly username?: string
  /** The id when the shop knows no address. */
  readonly email: string = ''
  /** The account's name as it stands in addresses of the shop's site. */
  readonly nicename?: string
  readonly url?: string
  readonly picture?: string
  /** The shop's login cookie. Never log it. */
  readonly cookie?: string
  readonly billing?: Address
  readonly shipping?: Address
  /** Sells on the marketplace. */
  readonly isVender: boolean = false
  /** Signed in without a password, so none can be asked for. */
  readonly isSocial: boolean = false

  constructor(fields: Partial<User> = {}) {
    Object.assign(this, fields)
  }

  /** The "user" object of the current-user reply, which doesn't repeat the cookie it was asked with. */
  static fromAuthUser(json: unknown, cookie: string): User {
    const from = record(json)
    return new User({
      ...readAccount(from, text(from.id) ?? ''),
      loggedIn: true,
      cookie,
      billing: addressField.read(from.billing),
      shipping: addressField.read(from.shipping),
    })
  }

  /** The whole reply to a sign-in by Google, Facebook, Apple or a one-time code. */
  static fromWooJson(json: unknown): User {
    const from = record(json)
    return new User({
      ...readAccount(record(from.user), text(from.wp_user_id) ?? ''),
      loggedIn: true,
      isSocial: true,
      cookie: text(from.cookie),
    })
  }

  /**
   * This user with the shop's reply to a profile update laid over it. The reply knows neither the cookie nor
   * what kind of account it is, so those stay.
   */
  withProfile(json: unknown): User {
    const from = record(json)
    const firstName = decodedText(from.firstName) ?? this.firstName
    const lastName = decodedText(from.lastName) ?? this.lastName
    return new User({
      ...this,
      firstName,
      lastName,
      name:
        filledText(decodedText(from.displayname)) ??
        filledText(decodedText(from.displayName)) ??
        [firstName, lastName].filter(Boolean).join(' '),
      username: text(from.username) ?? this.username,
      nicename: text(from.nicename) ?? this.nicename,
      url: text(from.url) ?? this.url,
      email: filledText(from.email) ?? this.email,
      picture: filledText(from.avatar) ?? this.picture,
    })
  }

  static fromLocalJson(json: unknown): User {
    const fields = readFields(json, form)
    return new User({ ...fields, email: fields.email || fields.id })
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

const form: StoredForm<User> = {
  id: or(text, ''),
  loggedIn: or(flag, false),
  name: or(text, ''),
  firstName: { read: text },
  lastName: { read: text },
  username: { read: text },
  email: or(text, ''),
  nicename: { read: text },
  url: { read: text },
  picture: { read: text },
  cookie: { read: text },
  // The checkout begins with them.
  billing: addressField,
  shipping: addressField,
  isVender: or(flag, false),
  isSocial: or(flag, false),
}

/** What every sign-in reply says of the account. */
function readAccount(from: JsonRecord, id: string): Partial<User> {
  return {
    id,
    name: decodedText(from.displayname) ?? '',
    username: text(from.username),
    firstName: decodedText(from.firstname),
    lastName: decodedText(from.lastname),
    email: filledText(from.email) ?? id,
    picture: filledText(from.avatar),
    nicename: text(from.nicename),
    url: text(from.url),
    isVender: readIsVender(from),
  }
}

function readIsVender(from: JsonRecord): boolean {
  const selling = text(from.dokan_enable_selling)
  if (selling !== undefined) return selling === 'yes'
  const roles = list(from.role)
  if (roles.length > 0) return roles.includes('seller') || roles.includes('wcfm_vendor')
  return flag(record(from.capabilities).wcfm_vendor) ?? false
}
