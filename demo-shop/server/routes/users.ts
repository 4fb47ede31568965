/*
 * Signs people in and out, keeps their profiles and passwords, opens the checkout, and lists
 * points, countries, states and currency rates. The ways to sign in differ in how they find the
 * account, by password, by another service's token or by a confirmed phone, but each ends in
 * `shop.signIn`, whose cookie the app sends back as `User-Cookie`. Handlers for one person's data
 * begin with `signedIn`. Password resets take two requests, joined by a key that lives in this
 * process's memory, so a restart voids the links already sent.
 */
import type { Hono } from 'hono'
import { randomUUID } from 'node:crypto'
import { parse, readBody } from '../../../server/http/body.ts'
import { number, text } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { Account } from '../accounts.ts'
import { addAccount, changeProfile, checkPassword, confirmEmail, signUp } from '../accounts.ts'
import { openCheckout } from '../checkout.ts'
import { localTime } from '../dates.ts'
import { invalidCookie } from '../http/refusals.ts'
import { readIdentity } from '../identity.ts'
import { newPasswordPage } from '../pages/newPasswordPage.ts'
import { noticePage } from '../pages/sitePage.ts'
import { balanceOf } from '../points.ts'
import { profileReply, userReply } from '../replies/customer.ts'
import type { Shop } from '../Shop.ts'
import { originOf, signedIn } from './asker.ts'

const base = '/wp-json/api/plumo_user'
const lostPassword = '/my-account/lost-password'
/** In seconds. */
const LOGIN_LIFETIME = 14 * 24 * 60 * 60

/** Accounts and what the companion plugin tells about the world: countries, states, currencies. */
export function userRoutes(app: Hono, shop: Shop): void {
  /** Each is good for one new password, as long as the account has the address that the key was sent to. */
  const passwordKeys = new Map<string, { account: Account; email: string }>()

  app.post(`${base}/generate_auth_cookie`, async (c) => {
    const body = await readBody(c)
    const account = checkPassword(shop, text(body['username']), String(body['password'] ?? ''))
    // A lifetime that is 0 or not a number falls back to 14 days, which is 1,209,600 seconds.
    const cookie = shop.signIn(account, number(body['seconds']) || LOGIN_LIFETIME)
    return c.json({ cookie, cookie_name: 'wordpress_logged_in', user: userReply(shop, account, originOf(c)) })
  })

  app.post(`${base}/logout`, (c) => {
    // The account it returns isn't needed; the call is there to stop a request that has no valid
    // sign-in.
    signedIn(shop, c)
    shop.signOut(c.req.header('User-Cookie') ?? '')
    return c.json({})
  })

  app.post(`${base}/website_login`, (c) => {
    signedIn(shop, c)
    const code = randomUUID()
    // The code stands for the cookie from here on, so the cookie itself needn't appear in the
    // address of a web page.
    shop.websiteLogins.set(code, c.req.header('User-Cookie') ?? '')
    return c.json(code)
  })

  app.get(`${base}/get_currentuserinfo`, (c) =>
    c.json({ user: userReply(shop, signedIn(shop, c), originOf(c)) }),
  )

  app.post(`${base}/sign_up`, async (c) => {
    const account = signUp(shop, await readBody(c))
    return c.json({ cookie: shop.signIn(account, LOGIN_LIFETIME), user_id: account.id })
  })

  // The last step shared by the sign-ins through Facebook, Google, Apple and text message, so that
  // the app gets the same reply from each.
  const signInBy = (account: Account, origin: string) => {
    const cookie = shop.signIn(account, LOGIN_LIFETIME)
    return { wp_user_id: account.id, cookie, user: userReply(shop, account, origin) }
  }
  // These two send their token in the query, while Apple's arrives in a posted body; `accountBy`
  // treats them alike.
  for (const provider of ['fb_connect', 'google_login']) {
    app.get(`${base}/${provider}`, (c) =>
      c.json(signInBy(accountBy(shop, c.req.query('access_token') ?? ''), originOf(c))),
    )
  }
  app.post(`${base}/apple_login`, async (c) =>
    c.json(signInBy(accountBy(shop, text((await readBody(c))['token'])), originOf(c))),
  )
  app.get(`${base}/firebase_sms_login`, (c) => {
    // The number inside the token is the one that counts: the `phone` in the query must agree with
    // it, and the account is looked up by the token's number. A token without a number is refused.
    const { phoneNumber } = shop.cloud.accounts.readToken(c.req.query('id_token') ?? '')
    // A plus in an address is read as a blank.
    if (phoneNumber === '' || phoneNumber.replace('+', ' ') !== c.req.query('phone')) {
      throw new Refusal(401, 'invalid_login', 'The phone number is not confirmed.')
    }
    return c.json(signInBy(accountByPhone(shop, phoneNumber), originOf(c)))
  })

  app.post(`${base}/update_user_profile`, async (c) => {
    const account = signedIn(shop, c)
    changeProfile(shop, account, await readBody(c))
    return c.json(profileReply(account, originOf(c)))
  })

  app.post(`${base}/reset-password`, async (c) => {
    const account = shop.findCustomer(text((await readBody(c))['user_login']))
    if (!account) {
      throw new Refusal(
        400,
        'invalidcombo',
        '<strong>Error:</strong> There is no account with that username or email address.',
      )
    }
    const key = randomUUID()
    // The address is kept as a string of its own, so that a later change of `account.email` shows
    // up as a difference when the key is used.
    passwordKeys.set(key, { account, email: account.email })
    const link = `${originOf(c)}${lostPassword}?key=${key}`
    shop.cloud.outbox.send({ kind: 'mail', to: account.email, text: 'Choose a new password', link })
    return c.json({ status: 'ok' })
  })

  // The key isn't looked at when the page opens; the post below checks it and uses it up.
  app.get(lostPassword, (c) => c.html(newPasswordPage(shop)))
  app.post(lostPassword, async (c) => {
    const key = c.req.query('key') ?? ''
    // An unknown key gives the empty object, so `account` is undefined and the same refusal covers
    // keys that are missing, used or outdated.
    const { account, email } = passwordKeys.get(key) ?? {}
    if (!account || account.email !== email)
      throw new Refusal(400, 'invalid_key', 'This link has expired or has already been used.')
    // Deleted before the first await, so that two posts with the same key can't both get through:
    // the second finds nothing. The key is spent even if a later step fails.
    passwordKeys.delete(key)
    const password = new URLSearchParams(await c.req.text()).get('password') ?? ''
    confirmEmail(shop, account, password)
    // The password is handed to the shop's own account and to the cloud's, so both have to be told
    // whenever one is chosen.
    shop.cloud.accounts.choosePassword(account.email, password)
    return c.html(noticePage(shop, 'Thank you', 'Your password is saved. You can go back to the app.'))
  })

  app.post(`${base}/checkout`, async (c) => {
    const { order } = await readBody(c)
    // The order travels as JSON in base64, and the login cookie is inside it as `token`, not in a
    // header.
    const body = parse(Buffer.from(text(order), 'base64').toString())
    const cookie = text(body['token'])
    const customer = shop.customerOf(cookie)
    // An empty token means a guest, who may go on without a customer. A token that leads to no
    // customer is refused, so that nobody who believes to be signed in orders as a guest.
    if (cookie && !customer) throw invalidCookie()
    return c.json(openCheckout(shop, { body, customer }))
  })

  app.get(`${base}/get_points`, (c) => {
    const account = signedIn(shop, c)
    // Compared as text, since the query holds a string. A missing `user_id` is refused as well.
    if (c.req.query('user_id') !== String(account.id)) {
      throw new Refusal(403, 'rest_forbidden', 'Sorry, you are not allowed to do that.')
    }
    // The history is turned round in a copy, so the account's own list keeps its order. Gains get
    // a sign that a number wouldn't show: 60 is written "+60", while -20 stays "-20".
    return c.json({
      points_balance: balanceOf(account),
      events: account.points.toReversed().map((event) => ({
        id: String(event.id),
        user_id: String(account.id),
        order_id: String(event.order ?? ''),
        date_display_human: localTime(event.date, shop.catalogue.shop.timeZone).slice(0, 10),
        description: event.description,
        points: event.points > 0 ? `+${event.points}` : String(event.points),
      })),
    })
  })

  app.get(`${base}/get_countries`, (c) =>
    c.json(
      shop.catalogue.countries.map(({ code, name }) => ({
        country_id: code,
        iso_code_2: code,
        name,
        status: '1',
      })),
    ),
  )

  app.get(`${base}/get_states`, (c) => {
    // The catalogue's codes are matched in capitals, so "ae" finds AE. A missing or unknown
    // country gets an empty list, not an error.
    const wanted = (c.req.query('country_code') ?? '').toUpperCase()
    return c.json(shop.catalogue.countries.find(({ code }) => code === wanted)?.states ?? [])
  })

  // The codes become lower-case keys: an entry for AED is sent as `aed` with its rate inside an
  // object.
  app.get(`${base}/get_currency_rates`, (c) =>
    c.json(
      Object.fromEntries(
        Object.entries(shop.catalogue.currencyRates).map(([code, rate]) => [code.toLowerCase(), { rate }]),
      ),
    ),
  )
}

/**
 * The account of a person whom another service vouches for; the first time it is made. If somebody else has opened one
 * under that address, they can't get into it any more.
 */
function accountBy(shop: Shop, token: string): Account {
  const { email = '', name = '' } = readIdentity(token)
  if (email === '') throw new Refusal(401, 'invalid_login', 'Invalid access token.')
  // Only the first word is the first name: "Ann Mary Lee" gives "Ann" and "Mary Lee". An empty
  // name leaves both empty.
  const [firstName = '', ...lastName] = name.split(' ')
  const known = [...shop.customers.values()].find((one) => one.email.toLowerCase() === email.toLowerCase())
  if (!known) {
    // Somebody else may be called like this.
    const username = shop.findCustomer(email) ? randomUUID() : email
    return addAccount(shop, { ...bare, username, email, firstName, lastName: lastName.join(' ') })
  }
  // The password reset passes the newly chosen password in this place. Nobody has chosen one here,
  // so an empty one goes in, and the password of whoever opened the account stops working.
  if (known.isUnconfirmed) confirmEmail(shop, known, '')
  return known
}

function accountByPhone(shop: Shop, phone: string): Account {
  // Only a confirmed phone counts, not one that somebody merely typed into an address. A new
  // account takes the number as its username and has no email.
  const known = [...shop.customers.values()].find((account) => account.confirmedPhone === phone)
  return known ?? addAccount(shop, { ...bare, username: phone, email: '', confirmedPhone: phone })
}

/** Without a password nobody signs in with one. */
const bare = { password: '', role: 'customer', firstName: '', lastName: '' } as const
