import { text, type Json } from '../../server/http/read.ts'
import { Refusal } from '../../server/http/Refusal.ts'
import type { Customer } from '../content/index.ts'
import { notOneOf } from './http/refusals.ts'
import { isEmail } from './isEmail.ts'
import type { Shop } from './Shop.ts'

/** A customer with what the profile page can change. */
export interface Account extends Customer {
  shownAs?: string
  urlName?: string
  url?: string
  /** Signs in whoever owns it. */
  confirmedPhone?: string
  /** Nobody has shown that the e-mail address is theirs: anybody can open an account under another's. */
  isUnconfirmed?: boolean
  /** The phone that gets the shop's push messages. */
  deviceToken?: string
}

const roles = new Map<string, Customer['role']>([
  ['', 'customer'],
  ['subscriber', 'customer'],
  ['seller', 'seller'],
  ['wcfm_vendor', 'seller'],
])

export function displayName(account: Account): string {
  return account.shownAs ?? (`${account.firstName} ${account.lastName}`.trim() || account.username)
}

export function nicename(account: Account): string {
  return account.urlName ?? account.username.toLowerCase().replace(/[^a-z0-9]+/g, '-')
}

export function checkPassword(shop: Shop, login: string, password: string): Account {
  const account = shop.findCustomer(login)
  if (!account) {
    const text = `The username <strong>${login}</strong> is not registered on this site. If you are unsure of your username, try your email address instead.`
    throw new Refusal(401, 'invalid_username', `<strong>Error:</strong> ${text}`)
  }
  if (password === '' || account.password !== password) {
    const text = `The password you entered for the username <strong>${login}</strong> is incorrect. <a href="/my-account/lost-password/">Lost your password?</a>`
    throw new Refusal(401, 'incorrect_password', `<strong>Error:</strong> ${text}`)
  }
  return account
}

export function signUp(shop: Shop, form: Json): Account {
  const username = text(form['user_login']) || text(form['username'])
  const email = text(form['user_email']) || text(form['email'])
  const password = text(form['user_pass'])
  const role = roles.get(text(form['role']))
  if (username === '') throw refuse('username', 'Please provide a valid account username.')
  if (!isEmail(email)) throw refuse('email', 'Please provide a valid email address.')
  if (password === '') throw refuse('password', 'Please enter an account password.')
  if (!role) throw notOneOf('role', [...roles.keys()].filter(Boolean))
  if (shop.findCustomer(username))
    throw refuse('username', 'An account is already registered with that username. Please choose another.')
  if (shop.findCustomer(email)) throw emailTaken(email)
  return addAccount(shop, {
    username,
    email,
    password,
    role,
    isUnconfirmed: true,
    firstName: text(form['first_name']),
    lastName: text(form['last_name']),
    ...(text(form['display_name']) && { shownAs: text(form['display_name']) }),
  })
}

/**
 * Somebody has shown that the account's e-mail address is theirs. Whoever opened it under that address without being asked
 * can't get in any more, neither by a password nor by their phone.
 */
export function confirmEmail(shop: Shop, account: Account, password: string): void {
  if (account.isUnconfirmed) delete account.confirmedPhone
  account.isUnconfirmed = false
  shop.changePassword(account, password)
}

type NewAccount = Omit<Account, 'id' | 'registered' | 'points' | 'picture'>

export function addAccount(shop: Shop, account: NewAccount): Account {
  const added: Account = {
    ...account,
    id: shop.nextId(),
    picture: `/outside/avatars/avatars/96/${encodeURIComponent(account.email || account.username)}.png`,
    registered: new Date(),
    points: [],
  }
  shop.customers.set(added.id, added)
  return added
}

/** Changes what the form names. A new password needs the old one. */
export function changeProfile(shop: Shop, account: Account, form: Json): void {
  const id = text(form['user_id'])
  if (id !== '' && id !== String(account.id)) {
    throw new Refusal(403, 'rest_cannot_edit', 'Sorry, you are not allowed to edit this user.')
  }
  const email = text(form['user_email'])
  if (email !== '') {
    const owner = shop.findCustomer(email)
    if (!isEmail(email)) throw refuse('email', 'Please provide a valid email address.')
    if (owner && owner !== account) throw emailTaken(email)
  }
  const password = text(form['user_pass'])
  if (password !== '' && text(form['current_pass']) !== account.password) {
    throw refuse('password', 'Your current password is incorrect.')
  }
  if (email !== '' && email !== account.email) Object.assign(account, { email, isUnconfirmed: true })
  if (password !== '') shop.changePassword(account, password)
  if ('display_name' in form) account.shownAs = text(form['display_name'])
  if ('user_nicename' in form) account.urlName = text(form['user_nicename'])
  if ('user_url' in form) account.url = text(form['user_url'])
  if ('deviceToken' in form) account.deviceToken = text(form['deviceToken'])
}

function refuse(about: string, message: string): Refusal {
  return new Refusal(400, `invalid_${about}`, message)
}

function emailTaken(email: string): Refusal {
  const message = `An account is already registered with ${email}. Please log in or use a different email address.`
  return refuse('email', message)
}
