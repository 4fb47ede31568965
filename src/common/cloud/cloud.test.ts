/*
 * Runs the cloud client against a demo shop held in memory, whose outbox shows the codes and links
 * that were sent. The stubbed `fetch` hands each request to that shop, so no network is needed.
 * The tests share one shop and its accounts: what an earlier test signs up or confirms is still
 * there for a later one, and so is whoever signed in last.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { serverSettings } from '@/common/config'
import { Services } from '@/services/Services'
import { setAppConfig } from '@/services/setAppConfig'
import { createDemoShop, writeIdentity } from '@/../demo-shop/createDemoShop.ts'
import { openCloudAuth, openCloudDocuments, serverTime, type Fields } from '.'
import { DAY } from '../tools/milliseconds'
import { list, number, record } from '../tools/read'

const shop = createDemoShop()
const { outbox } = shop.memory.cloud

beforeAll(() => {
  // Has to stand before the first request of a test, as client and tests alike then reach the shop
  // through the global `fetch`.
  vi.stubGlobal('fetch', (address: string, init?: RequestInit) => shop.fetch(new Request(address, init)))
  setAppConfig(serverSettings)
})
afterAll(() => vi.unstubAllGlobals())

/** What stands in the last message to a phone or a mailbox. */
function lastSent(to: string): { code: string; link: string } {
  // The newest message counts, since one receiver may get several in the course of the tests.
  const message = outbox.sent.findLast((one) => one.to === to)
  // A message may hold only a code or only a link; the defaults make both fields texts in any
  // case.
  return { code: '', link: '', ...message }
}

const google = (email: string) => ({ access: writeIdentity({ email }), id: undefined, profile: {} })

test('a code proves one phone number, once', async () => {
  const auth = await openCloudAuth()
  // The number is typed with a space and a zero after the country code, yet the message goes to
  // +971505550100: the cloud brings numbers into one form.
  const own = await auth.sendCode('+971050 555 0100', () => {})
  const { code } = lastSent('+971505550100')
  const other = await auth.sendCode('+971505550199', () => {})
  const codeOfOther = lastSent('+971505550199').code
  // A wrong code doesn't use up the check, for the right one still works on the next line. After
  // that it is spent.
  await expect(own.confirm(codeOfOther)).rejects.toMatchObject({ code: 'bad-code' })
  const { phoneNumber, idToken } = await own.confirm(code)
  await expect(own.confirm(code)).rejects.toMatchObject({ code: 'bad-code' })
  // Five wrong guesses close this check, so the sixth try fails even with the right code.
  for (let guess = 0; guess < 5; guess++) await expect(other.confirm('guess')).rejects.toThrow()
  await expect(other.confirm(codeOfOther)).rejects.toMatchObject({ code: 'too-many-requests' })
  await expect(auth.sendCode('0505550100', () => {})).rejects.toMatchObject({ code: 'bad-number' })

  const { id } = await Services.loginSMS({ token: phoneNumber, idToken })
  // The same proof may be shown again and leads to the same customer, but it doesn't serve for
  // another number.
  expect(await Services.loginSMS({ token: phoneNumber, idToken })).toMatchObject({ id })
  await expect(Services.loginSMS({ token: '+971505550199', idToken })).rejects.toThrow('not confirmed')
})

test('the shop takes no proof but that of its own cloud', async () => {
  const token = '+971505550100'
  // A second shop with its own memory confirms the same number, so its proof is well formed but
  // comes from elsewhere.
  const { accounts, outbox: another } = createDemoShop().memory.cloud
  const check = accounts.sendCode(token)
  const [sent] = another.sent
  const { idToken } = accounts.confirmCode(check, sent?.kind === 'code' ? sent.code : '')
  // In turn: the other shop's proof, the same with its last four characters replaced, an identity
  // that carries the number as its e-mail address, and no proof.
  for (const proof of [idToken, `${idToken.slice(0, -4)}demo`, writeIdentity({ email: token }), '']) {
    await expect(Services.loginSMS({ token, idToken: proof })).rejects.toThrow('Invalid access token.')
  }
})

test('an address belongs to whoever reads its mails', async () => {
  const [auth, documents] = await Promise.all([openCloudAuth(), openCloudDocuments()])
  const email = 'ann@shop.test'
  const path = `users/${email}`
  const write = () => documents.merge(path, { isOnline: true })
  // Somebody takes the address before its owner comes.
  await auth.signIn('Ann@shop.test', 'thief')
  // The address comes back in small letters. Signing in with a password alone confirms nothing, so
  // there is no `address` to act under and the write is forbidden.
  expect(await auth.user()).toEqual({ email, isEmailVerified: false, address: undefined })
  await expect(write()).rejects.toMatchObject({ code: 'forbidden' })

  await auth.sendPasswordReset(email)
  const { link } = lastSent(email)
  const choose = () => fetch(link, { method: 'POST', body: 'password=own' })
  // The link works once: the first request sets the password, the second gets 400.
  expect([(await choose()).status, (await choose()).status]).toEqual([200, 400])
  // A new password also ends the session that was open under the old one.
  expect(await auth.user()).toBeUndefined()
  await expect(auth.signIn(email, 'thief')).rejects.toMatchObject({ code: 'wrong-password' })
  await auth.signIn(email, 'own')
  expect(await auth.refresh()).toEqual({ email, isEmailVerified: true, address: email })
  await write()

  // A mail confirms an address as well, and so does Google.
  await auth.signIn('bob@shop.test', 'own')
  await auth.sendEmailCheck()
  await fetch(lastSent('bob@shop.test').link)
  expect(await auth.refresh()).toMatchObject({ isEmailVerified: true })
  // Bob's address is confirmed by now, but `write` still aims at Ann's document.
  await expect(write()).rejects.toMatchObject({ code: 'forbidden' })
  await auth.signIn('eve@shop.test', 'thief')
  await auth.signInWith('google', google('eve@shop.test'))
  // Signing in with Google has taken the account over, so the password chosen before no longer
  // opens it.
  await expect(auth.signIn('eve@shop.test', 'thief')).rejects.toMatchObject({ code: 'wrong-password' })
})

test('two people see at once what the other writes', async () => {
  const [auth, documents] = await Promise.all([openCloudAuth(), openCloudDocuments()])
  // Put straight into the shop's memory, past the client and whoever is signed in.
  shop.memory.cloud.documents.keep('staff/bob@shop.test', {})
  await auth.signInWith('google', google('ann@shop.test'))
  const people = ['ann@shop.test', 'bob@shop.test']
  const room = 'chatRooms/ann@shop.test-bob@shop.test'
  // The index is the factor: `usersWith(3)` gives Ann 0 and Bob 3 unread messages, and `unreadIn`
  // reads Bob's.
  const usersWith = (unread: number) => people.map((email, i) => ({ email, unread: i * unread }))
  const unreadIn = (fields: Fields | undefined) => number(record(list(fields?.['users'])[1]).unread)
  const [today = '', tomorrow = ''] = [0, 1].map((days) => new Date(Date.now() + days * DAY).toISOString())
  const seen: unknown[] = []
  const failed = vi.fn()
  const stop = documents.watch(room, (fields) => seen.push(unreadIn(fields)), failed)
  // The room isn't there yet, which is shown as `undefined`. Waiting for it makes sure that the
  // watch runs before the first write.
  await vi.waitFor(() => expect(seen).toEqual([undefined]))
  await documents.merge(room, { users: usersWith(0), members: people, createdAt: today, sentAt: serverTime })

  // None of the additions gets lost, though all begin at once.
  const increase = () =>
    documents.transact(async (transaction) => {
      // Read inside the transaction, so that a rerun counts on from what the others wrote. The
      // three runs end up with the counts 0, 1 and 2, which become the texts of the messages.
      const count = unreadIn(await transaction.get(room)) ?? 0
      transaction.merge(room, { users: usersWith(count + 1) })
      const createdAt = count === 0 ? today : tomorrow
      transaction.add(`${room}/chatScreen`, { text: String(count), sender: 'ann@shop.test', createdAt })
    })
  await Promise.all([increase(), increase(), increase()])
  await vi.waitFor(() => expect(seen.at(-1)).toBe(3))
  stop()
  expect((await documents.get(room))?.['sentAt']).toBeInstanceOf(Date)

  await auth.signInWith('google', google('bob@shop.test'))
  const messages = { collection: `${room}/chatScreen`, orderBy: 'createdAt', descending: true, limit: 2 }
  // Text 0 is dated today and falls out by the limit of 2. Texts 1 and 2 share one time, so their
  // order is left open.
  expect((await documents.list(messages)).map(({ fields }) => fields['text'])).toEqual(
    expect.arrayContaining(['2', '1']),
  )
  const rooms = { collection: 'chatRooms', orderBy: 'createdAt' }
  const mine = { ...rooms, has: ['members', 'bob@shop.test'] } as const
  const listed = vi.fn()
  documents.watchList(mine, listed, failed)
  // `slice(10)` cuts off `chatRooms/` and leaves the id.
  await vi.waitFor(() =>
    expect(listed).toHaveBeenCalledWith([expect.objectContaining({ id: room.slice(10) })]),
  )
  const refused = vi.fn()
  // Without the `has` filter the query would also cover rooms of other people, and the whole list
  // is refused.
  documents.watchList(rooms, listed, refused)
  await vi.waitFor(() => expect(refused).toHaveBeenCalledWith(expect.objectContaining({ code: 'forbidden' })))
  // The refused watch neither disturbs the first one nor makes it show its unchanged list again.
  expect([listed, failed].map(({ mock }) => mock.calls.length)).toEqual([1, 0])
  await expect(documents.update('chatRooms/none', {})).rejects.toMatchObject({ code: 'not-found' })
})
