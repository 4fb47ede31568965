import { createHmac, randomBytes, randomInt, randomUUID } from 'node:crypto'
import { parse } from '../../../server/http/body.ts'
import { text, type Json } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import { dialCodes } from '../../../src/common/tools/dialCodes.ts'
import { HOUR, MINUTE } from '../../../src/common/tools/milliseconds.ts'
import { isSameSecret } from '../http/isSameSecret.ts'
import { readIdentity } from '../identity.ts'
import type { Outbox } from './Outbox.ts'

export interface CloudAccount {
  id: string
  email?: string
  password?: string
  /** Whoever signs in has shown that they read the mails to this address. */
  isEmailVerified: boolean
  phoneNumber?: string
}

interface PhoneCheck {
  phoneNumber: string
  code: string
  expires: number
  attempts: number
}

const CODE_LIFETIME = 10 * MINUTE
const MAX_ATTEMPTS = 5
const TOKEN_LIFETIME = HOUR

/** Who may use the cloud of one project. It is apart from the shop, which has accounts of its own. */
export class CloudAccounts {
  #project: string
  #outbox: Outbox
  #secret = randomBytes(32)
  #accounts = new Set<CloudAccount>()
  #sessions = new Map<string, CloudAccount>()
  #checks = new Map<string, PhoneCheck>()
  #mailed = new Map<string, CloudAccount>()

  constructor(project: string, outbox: Outbox) {
    this.#project = project
    this.#outbox = outbox
  }

  /** Makes an account for somebody who confirmed the address long ago. */
  know(email: string, password: string): void {
    this.#add({ email: email.toLowerCase(), password, isEmailVerified: true })
  }

  /** Like a client of the real cloud, it makes an account for whoever has none. */
  signIn(written: string, password: string): string {
    const email = written.trim().toLowerCase()
    if (!/^[^\s@]+@[^\s@]+$/.test(email))
      throw new Refusal(400, 'bad-email', 'The email address is badly formatted.')
    const account = this.#find({ email }) ?? this.#add({ email, password, isEmailVerified: false })
    if (!account.password || account.password !== password) {
      throw new Refusal(400, 'wrong-password', 'The supplied auth credential is incorrect.')
    }
    return this.#open(account)
  }

  /** The provider vouches for the address. Whoever had taken it without proof loses it. */
  signInWith(token: string): string {
    const email = readIdentity(token).email?.toLowerCase()
    if (!email) throw new Refusal(400, 'bad-credential', 'The provider names no email address.')
    const account = this.#find({ email }) ?? this.#add({ email, isEmailVerified: true })
    if (!account.isEmailVerified) this.#verify(account)
    return this.#open(account)
  }

  sendCode(written: string): string {
    const phoneNumber = withoutTrunkZero(written.replace(/[\s()./-]/g, ''))
    if (!/^\+[1-9]\d{6,14}$/.test(phoneNumber)) {
      throw new Refusal(400, 'bad-number', 'The format of the phone number provided is incorrect.')
    }
    const id = randomUUID()
    const code = String(randomInt(1_000_000)).padStart(6, '0')
    this.#checks.set(id, { phoneNumber, code, expires: Date.now() + CODE_LIFETIME, attempts: 0 })
    this.#outbox.send({ kind: 'code', to: phoneNumber, text: `${code} is your verification code.`, code })
    return id
  }

  /** A code is good for the check that it was sent for, and once. */
  confirmCode(id: string, code: string) {
    const check = this.#checks.get(id)
    if (check) check.attempts += 1
    if (check && check.attempts > MAX_ATTEMPTS) {
      throw new Refusal(429, 'too-many-requests', 'Too many attempts. Try again later.')
    }
    if (!check || check.expires < Date.now() || check.code !== code) {
      throw new Refusal(400, 'bad-code', 'The verification code is invalid.')
    }
    this.#checks.delete(id)
    const { phoneNumber } = check
    const account = this.#find({ phoneNumber }) ?? this.#add({ phoneNumber, isEmailVerified: false })
    return { session: this.#open(account), phoneNumber, idToken: this.writeToken(account) }
  }

  sendEmailCheck(account: CloudAccount, page: string): void {
    this.#mail(account, 'Confirm your email address', page)
  }

  sendPasswordReset(email: string, page: string): void {
    const account = this.#find({ email: email.trim().toLowerCase() })
    // Whether there is such an account is nobody's business.
    if (account) this.#mail(account, 'Choose a new password', page)
  }

  /** Whoever opens the link of a mail reads what comes to the address. Each link works once. */
  openLink(secret: string, password?: string): void {
    const account = this.#mailed.get(secret)
    if (!account) throw new Refusal(400, 'bad-code', 'This link has expired or has already been used.')
    this.#mailed.delete(secret)
    if (password === undefined) account.isEmailVerified = true
    else if (account.email) this.choosePassword(account.email, password)
  }

  /** Somebody has chosen it by a link from the shop's own mail to this address. */
  choosePassword(email: string, password: string): void {
    const account = this.#find({ email: email.toLowerCase() })
    if (!account) return
    this.#verify(account)
    account.password = password
  }

  changePassword(account: CloudAccount | undefined, current: string, next: string): void {
    if (!account?.password || account.password !== current || next === '') {
      throw new Refusal(400, 'wrong-password', 'The supplied auth credential is incorrect.')
    }
    account.password = next
  }

  accountOf(session: string): CloudAccount | undefined {
    return this.#sessions.get(session)
  }

  signOut(session: string): void {
    this.#sessions.delete(session)
  }

  /** What a server accepts as proof: signed by this project, for this project, and fresh. */
  readToken(token: string): { phoneNumber: string; email: string } {
    const [head = '', body = '', signature = ''] = token.split('.')
    const claims = isSameSecret(signature, this.#sign(`${head}.${body}`)) ? parse(decode(body)) : {}
    const isGood = claims['aud'] === this.#project && Number(claims['exp']) * 1000 > Date.now()
    if (!isGood) throw new Refusal(401, 'invalid_login', 'Invalid access token.')
    const email = claims['email_verified'] === true ? text(claims['email']) : ''
    return { phoneNumber: text(claims['phone_number']), email }
  }

  writeToken({ id, email, isEmailVerified, phoneNumber }: CloudAccount): string {
    const claims: Json = {
      aud: this.#project,
      sub: id,
      exp: Math.floor((Date.now() + TOKEN_LIFETIME) / 1000),
      ...(email && { email, email_verified: isEmailVerified }),
      ...(phoneNumber && { phone_number: phoneNumber }),
    }
    const content = [{ alg: 'HS256' }, claims].map((part) => encode(JSON.stringify(part))).join('.')
    return `${content}.${this.#sign(content)}`
  }

  #sign(content: string): string {
    return createHmac('sha256', this.#secret).update(content).digest('base64url')
  }

  #mail(account: CloudAccount, subject: string, page: string): void {
    const secret = randomBytes(16).toString('hex')
    this.#mailed.set(secret, account)
    this.#outbox.send({
      kind: 'mail',
      to: account.email ?? '',
      text: subject,
      link: `${page}?code=${secret}`,
    })
  }

  /** The owner of the address has come: an older password and whoever is signed in with it are out. */
  #verify(account: CloudAccount): void {
    account.isEmailVerified = true
    delete account.password
    for (const [session, other] of this.#sessions) if (other === account) this.#sessions.delete(session)
  }

  #find(wanted: Partial<CloudAccount>): CloudAccount | undefined {
    const [[key, value] = []] = Object.entries(wanted)
    return [...this.#accounts].find((account) => account[key as keyof CloudAccount] === value)
  }

  #add(account: Omit<CloudAccount, 'id'>): CloudAccount {
    const added = { id: randomUUID(), ...account }
    this.#accounts.add(added)
    return added
  }

  #open(account: CloudAccount): string {
    const session = randomBytes(32).toString('base64url')
    this.#sessions.set(session, account)
    return session
  }
}

const encode = (written: string) => Buffer.from(written).toString('base64url')
const decode = (written: string) => Buffer.from(written, 'base64url').toString()

const allDialCodes = [...new Set(dialCodes.values())].toSorted((one, other) => other.length - one.length)

/** Within most countries a number begins with a zero that it loses after the country's code. Italy keeps it. */
function withoutTrunkZero(phoneNumber: string): string {
  const code = allDialCodes.find((one) => phoneNumber.startsWith(one)) ?? ''
  return code === '+39' ? phoneNumber : code + phoneNumber.slice(code.length).replace(/^0/, '')
}
