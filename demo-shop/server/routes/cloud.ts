/*
 * Accounts, documents and push messages are offered over HTTP, each route passing what it reads
 * from the body or query to one of the shop's three cloud services. A session in the Authorization
 * header leads to an account, and the account to the identity under which documents are read and
 * written. The live route keeps its reply open and repeats the same reads whenever documents or
 * messages report a change, sending what differs from before.
 */
import type { Context, Hono } from 'hono'
import { readBody } from '../../../server/http/body.ts'
import { record, records, text, type Json } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { Asker } from '../cloud/accessRules.ts'
import type { CloudAccount } from '../cloud/CloudAccounts.ts'
import type { DocumentQuery, Write } from '../cloud/CloudDocuments.ts'
import { newPasswordPage } from '../pages/newPasswordPage.ts'
import { noticePage } from '../pages/sitePage.ts'
import type { Shop } from '../Shop.ts'
import { originOf } from './asker.ts'

const base = '/outside/cloud'
/** How much of a message its notice shows. */
const NOTICE_LENGTH = 200

/** The cloud that the app uses where a real shop has a Firebase project. */
export function cloudRoutes(app: Hono, shop: Shop): void {
  const { accounts, documents, messages } = shop.cloud
  // A request without the header gets an empty session.
  const sessionOf = (c: Context) => c.req.header('Authorization')?.replace('Bearer ', '') ?? ''
  const accountOf = (c: Context) => accounts.accountOf(sessionOf(c))

  app.post(`${base}/sign-in`, async (c) => {
    const { email, password } = await readBody(c)
    return c.json({ session: accounts.signIn(text(email), String(password)) })
  })
  app.post(`${base}/sign-in-with`, async (c) =>
    c.json({ session: accounts.signInWith(text((await readBody(c))['token'])) }),
  )
  app.post(`${base}/sign-out`, (c) => {
    accounts.signOut(sessionOf(c))
    return c.json({})
  })
  app.post(`${base}/account`, (c) => {
    // The empty object lets the fields be taken out when nobody is signed in; the reply is then a
    // null account and not an error.
    const { email, isEmailVerified, phoneNumber } = accountOf(c) ?? {}
    return c.json({ account: accountOf(c) ? { email, isEmailVerified, phoneNumber } : null })
  })

  app.post(`${base}/send-code`, async (c) =>
    c.json({ check: accounts.sendCode(text((await readBody(c))['phoneNumber'])) }),
  )
  app.post(`${base}/confirm-code`, async (c) => {
    const { check, code } = await readBody(c)
    return c.json(accounts.confirmCode(text(check), text(code)))
  })

  app.post(`${base}/send-email-check`, (c) => {
    const account = accountOf(c)
    if (!account?.email) throw new Refusal(403, 'forbidden', 'Nobody is signed in.')
    // The link has to lead to the confirm-email route below, which takes the code from its query.
    // The origin is the one the app used.
    accounts.sendEmailCheck(account, `${originOf(c)}${base}/confirm-email`)
    return c.json({})
  })
  app.post(`${base}/send-password-reset`, async (c) => {
    // This address serves both steps: opening it shows the form, and posting to it saves the
    // password.
    accounts.sendPasswordReset(text((await readBody(c))['email']), `${originOf(c)}${base}/new-password`)
    return c.json({})
  })
  app.post(`${base}/change-password`, async (c) => {
    const { current, next } = await readBody(c)
    accounts.changePassword(accountOf(c), text(current), text(next))
    return c.json({})
  })
  app.get(`${base}/confirm-email`, (c) => {
    accounts.openLink(c.req.query('code') ?? '')
    return c.html(
      noticePage(shop, 'Thank you', 'Your email address is confirmed. You can go back to the app.'),
    )
  })
  app.get(`${base}/new-password`, (c) => c.html(newPasswordPage(shop)))
  app.post(`${base}/new-password`, async (c) => {
    const password = new URLSearchParams(await c.req.text()).get('password') ?? ''
    // The code comes from the address and the password from the form's body, so the form must be
    // posted with the query kept.
    accounts.openLink(c.req.query('code') ?? '', password)
    return c.html(noticePage(shop, 'Thank you', 'Your password is saved. You can go back to the app.'))
  })

  app.post(`${base}/id-token`, (c) => {
    const account = accountOf(c)
    return c.json({ idToken: account ? accounts.writeToken(account) : null })
  })

  app.post(`${base}/read`, async (c) =>
    c.json(documents.read(askerOf(accountOf(c)), text((await readBody(c))['path']))),
  )
  app.post(`${base}/list`, async (c) =>
    c.json({ documents: documents.list(askerOf(accountOf(c)), readQuery((await readBody(c))['query'])) }),
  )
  app.post(`${base}/write`, async (c) => {
    const { writes, seen } = await readBody(c)
    // All writes go over in a single call, together with what the sender says it has seen.
    documents.write(askerOf(accountOf(c)), records(writes).map(readWrite), record(seen))
    return c.json({})
  })

  /** Tells the receiver of a chat message, who may be away. Who has written what, it knows from the chat itself. */
  app.get(`${base}/pushNotification`, (c) => {
    // This route takes an ID token in the header where the others take a session, so the value is
    // read as a token and not looked up as a session.
    const claims = accounts.readToken(sessionOf(c))
    const sender = claims.email || claims.phoneNumber
    const { email = '' } = c.req.query()
    // A room's id joins the two parties in either order, so both are tried: "a-b" and "b-a".
    const rooms = [`${sender}-${email}`, `${email}-${sender}`].map((id) => documents.find(`chatRooms/${id}`))
    // Finding a room isn't enough: its userEmail must be the sender, so the other party of the
    // room can't send a notice through this route.
    const room = rooms.find((one) => one?.['userEmail'] === sender)
    if (!sender || !room) throw new Refusal(403, 'forbidden', 'There is no such message.')
    const { chatWith, deviceToken } = documents.find(`users/${email}`) ?? {}
    // No notice goes out while the receiver has this very chat open or has no device token. The
    // reply is the same either way, so the sender can't tell.
    if (chatWith !== sender && text(deviceToken)) {
      const title = text(documents.find(`staff/${sender}`)?.['name']) || sender
      // Spreading splits the text into code points, so the cut can't fall inside an emoji's
      // surrogate pair. The text comes from the room and not from the request.
      const body = [...text(room['lastestMessage'])].slice(0, NOTICE_LENGTH).join('')
      messages.send({ title, body, data: { chatWith: sender } }, text(deviceToken))
    }
    return c.json({})
  })

  app.post(`${base}/confirm-message`, async (c) => {
    const { phone, id } = await readBody(c)
    messages.confirm(text(phone), text(id))
    return c.json({})
  })

  app.post(`${base}/forget-phone`, async (c) => {
    messages.forget(text((await readBody(c))['phone']))
    return c.json({})
  })

  /** One line of JSON for each thing that is new, as long as the app listens. */
  app.post(`${base}/live`, async (c) => {
    const watches = records((await readBody(c))['watches'])
    // The last line sent for each watch, by the watch's id. Two watches with the same id would
    // overwrite each other's entry and be sent again and again.
    const shown = new Map<unknown, string>()
    // The account is looked up again each time, so a session that ends while the stream is open
    // loses its identity at the next change.
    const news = () => watches.flatMap((watch) => tellNews(watch, askerOf(accountOf(c)), shown))
    const stops: (() => void)[] = []
    const lines = new ReadableStream<Uint8Array>({
      start(stream) {
        const tell = () => {
          for (const one of news()) stream.enqueue(new TextEncoder().encode(`${JSON.stringify(one)}\n`))
        }
        // The first call sends the present state at once; without it the app would wait for a
        // change before seeing anything.
        tell()
        // The functions that end both subscriptions are kept for the cancel step. Without them the
        // listeners would outlive the connection and write to a closed stream.
        stops.push(documents.listen(tell), messages.listen(tell))
      },
      cancel: () => stops.forEach((stop) => stop()),
    })
    return c.body(lines, 200, { 'Content-Type': 'application/x-ndjson', 'Cache-Control': 'no-store' })
  })

  // Gives the news of one watch as a list of one, or an empty list if nothing changed, so that the
  // caller can flatten the results.
  function tellNews(watch: Json, asker: Asker, shown: Map<unknown, string>): Json[] {
    const { id } = watch
    const news: Json = { id }
    try {
      news['value'] = valueOf(watch, asker)
    } catch (error) {
      // A refusal becomes news of its own, so one forbidden watch doesn't end the stream for the
      // rest. Other errors are passed on.
      if (!(error instanceof Refusal)) throw error
      news['refused'] = error.code
    }
    const written = JSON.stringify(news)
    // The whole line is compared as text, so going from a value to a refusal, or back, counts as a
    // change too.
    if (shown.get(id) === written) return []
    shown.set(id, written)
    return [news]
  }

  function valueOf({ path, phone, query }: Json, asker: Asker): unknown {
    // A phone number takes precedence over a path, and a watch with neither is read as a query.
    if (phone !== undefined) return messages.of(text(phone))
    return path === undefined
      ? documents.list(asker, readQuery(query))
      : documents.read(asker, text(path)).fields
  }
}

/** Whoever hasn't shown that an address is theirs can't act under it. */
function askerOf(account: CloudAccount | undefined): Asker {
  // A confirmed email wins over a phone number. An account with an unconfirmed email acts under
  // its phone number, or as nobody if it has none.
  return account?.isEmailVerified ? account.email : account?.phoneNumber
}

function readQuery(sent: unknown): DocumentQuery {
  const { collection, orderBy, descending, has, after, limit } = record(sent)
  // The condition is a pair of field and value; with fewer than two entries it's left out of the
  // query.
  const [field, value] = Array.isArray(has) ? has.map(text) : []
  return {
    collection: text(collection),
    orderBy: text(orderBy),
    descending: descending === true,
    ...(field !== undefined && value !== undefined && { has: [field, value] as const }),
    ...(after !== undefined && { after }),
    limit: typeof limit === 'number' ? limit : Number.POSITIVE_INFINITY,
  }
}

function readWrite({ kind, path, fields }: Json): Write {
  // Any kind other than 'update' is treated as a merge.
  return { kind: kind === 'update' ? 'update' : 'merge', path: text(path), fields: record(fields) }
}
