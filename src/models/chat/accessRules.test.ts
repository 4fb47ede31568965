import { initializeApp } from 'firebase/app'
import * as live from 'firebase/firestore'
import * as lite from 'firebase/firestore/lite'
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest'
import { serverTime, type CloudDocuments, type Fields } from '@/common/cloud'
import { writeChatTime } from '@/entities/chatTime'
import { createDemoShop, writeIdentity } from '@/../demo-shop/createDemoShop.ts'
import { hasFirestoreEmulator, startFirestoreEmulator } from '@/../scripts/test/firestoreEmulator.ts'
import { writeMessage } from './chatStore'

/**
 * Who asks: Bob has a store, the others are shoppers. An address that ends with a question mark hasn't been confirmed;
 * one shopper has signed in with a phone number.
 */
type Who = '' | 'ann' | 'bob' | 'eve' | 'may?' | '+15550100'
type SignIn = (who: Who) => Promise<CloudDocuments>

const emailOf = (name: string) => (/[@+]/.test(name) ? name : `${name.replace('?', '')}@shop.test`)
const start = Date.now()
const timeAfter = (ms: number) => writeChatTime(new Date(start + ms))

/** The fields of a chat. The first one has written last, and the other hasn't read it. */
function chat(one: string, other: string, more: Fields = {}, unread = 1): Fields {
  const members = [emailOf(one), emailOf(other)]
  const users = members.map((email, i) => ({ email, name: email, unread: i * unread }))
  return {
    users,
    members,
    userEmail: emailOf(one),
    lastestMessage: 'Hello',
    createdAt: timeAfter(0),
    sentAt: serverTime,
    ...more,
  }
}

const room = (one: string, other: string) => `chatRooms/${emailOf(one)}-${emailOf(other)}`
const ours = room('ann', 'bob')
const message = (sender: string, more: Fields = {}) => ({
  text: 'Hello',
  sender: emailOf(sender),
  createdAt: timeAfter(0),
  sentAt: serverTime,
  image: '',
  ...more,
})
const chatsOf = (name: string) =>
  ({
    collection: 'chatRooms',
    orderBy: 'createdAt',
    descending: true,
    has: ['members', emailOf(name)],
  }) as const
const messagesOf = (path: string) => ({ collection: `${path}/chatScreen`, orderBy: 'createdAt' })

type Act = (cloud: CloudDocuments) => Promise<unknown>
const write =
  (who: string, more?: Fields, where = ours): Act =>
  (cloud) =>
    cloud.add(`${where}/chatScreen`, message(who, more))
const begin =
  (one: string, other: string, more?: Fields, unread?: number): Act =>
  (cloud) =>
    cloud.merge(room(one, other), chat(one, other, more, unread))
const change =
  (fields: Fields, path = ours): Act =>
  (cloud) =>
    cloud.merge(path, fields)

/** Bob's chat with Ann, in which he says more of himself. */
const renamed = (more: Fields): Fields => {
  const fields = chat('bob', 'ann')
  const [bob, ann] = fields['users'] as Fields[]
  return { ...fields, users: [{ ...bob, ...more }, ann] }
}

const cases: [who: Who, does: string, act: Act, isAllowed: boolean][] = [
  ['ann', 'reads her chat', (cloud) => cloud.get(ours), true],
  ['ann', 'reads its messages', (cloud) => cloud.list(messagesOf(ours)), true],
  ['ann', 'lists her chats', (cloud) => cloud.list(chatsOf('ann')), true],
  ['ann', 'looks for a chat that is not there', (cloud) => cloud.get(room('eve', 'ann')), true],
  ['ann', 'writes', write('ann'), true],
  ['ann', 'says that she is typing', change({ typing: { 'ann@shop.test': 1 } }), true],
  ['ann', 'tells where her phone is', change({ deviceToken: '1' }, 'users/ann@shop.test'), true],
  ['ann', 'marks her message as read by the other', change(chat('ann', 'bob', {}, 0)), false],
  ['bob', 'answers', change(chat('bob', 'ann')), true],
  ['bob', 'writes to a shopper', begin('bob', 'kim'), true],
  ['+15550100', 'writes to a store', begin('+15550100', 'bob'), true],
  ['+15550100', 'adds a message', write('+15550100', {}, room('+15550100', 'bob')), true],

  ['eve', 'writes to a shopper', begin('eve', 'ann'), false],
  ['eve', 'makes herself a store', change({ name: 'Eve' }, 'staff/eve@shop.test'), false],
  ['eve', 'reads a strange chat', (cloud) => cloud.get(ours), false],
  ['eve', 'looks whether others chat', (cloud) => cloud.get(room('ann', 'liz')), false],
  ['eve', 'reads its messages', (cloud) => cloud.list(messagesOf(ours)), false],
  ['eve', 'reads one message', (cloud) => cloud.get(`${ours}/chatScreen/first`), false],
  ['eve', 'lists strange chats', (cloud) => cloud.list(chatsOf('ann')), false],
  ['eve', 'lists all chats', (cloud) => cloud.list({ collection: 'chatRooms', orderBy: 'createdAt' }), false],
  ['eve', 'writes into a strange chat', write('eve'), false],
  ['eve', 'joins a strange chat', change(chat('eve', 'bob')), false],
  ['eve', 'begins a chat of others', begin('bob', 'liz'), false],
  ['eve', 'takes an id of others', change(chat('eve', 'bob'), room('bob', 'ann')), false],
  ['eve', 'looks for a phone', (cloud) => cloud.get('users/ann@shop.test'), false],
  ['eve', 'redirects notices', change({ deviceToken: 'e' }, 'users/ann@shop.test'), false],
  ['eve', 'writes elsewhere', change({ paid: true }, 'orders/1'), false],

  ['bob', 'writes as another', write('ann'), false],
  ['bob', 'changes a message', change(message('bob'), `${ours}/chatScreen/first`), false],
  ['bob', 'writes a book', write('bob', { text: 'b'.repeat(4001) }), false],
  ['bob', 'names a picture as long as a book', write('bob', { image: 'b'.repeat(2001) }), false],
  ['bob', 'writes a list of books', write('bob', { text: ['b'] }), false],
  ['bob', 'names a list of pictures', write('bob', { image: ['b'] }), false],
  ['bob', 'writes yesteryear', write('bob', { createdAt: '2020-01-01T00:00:00.000' }), false],
  ['bob', 'lies about the time', write('bob', { sentAt: new Date(start - 60_000) }), false],
  ['bob', 'keeps the chat on top', change({ createdAt: '9999' }), false],
  [
    'bob',
    'shows a book in the list',
    change(chat('bob', 'ann', { lastestMessage: 'b'.repeat(4001) })),
    false,
  ],
  ['bob', 'shows a list of books there', change(chat('bob', 'ann', { lastestMessage: ['b'] })), false],
  ['bob', 'is called a list of books', change(renamed({ name: ['b'] })), false],
  ['bob', 'has read a book of messages', change(renamed({ unread: 'b' })), false],
  ['bob', 'keeps other things in the chat', change({ note: '1' }), false],
  ['bob', 'shows words as hers', change(chat('ann', 'bob', { lastestMessage: 'Yes' })), false],
  ['bob', 'types for her', change({ typing: { 'ann@shop.test': 2 } }), false],
  ['bob', 'types a book', change({ typing: { 'bob@shop.test': 'b'.repeat(9) } }), false],
  ['bob', 'begins one with words shown as hers', change(chat('liz', 'bob'), room('bob', 'liz')), false],
  ['bob', 'begins one with words of nobody', begin('bob', 'liz', { userEmail: '' }), false],
  ['bob', 'begins one as if she were typing', begin('bob', 'liz', { typing: { 'liz@shop.test': 1 } }), false],
  ['bob', 'begins one with a hundred messages', begin('bob', 'liz', {}, 100), false],
  ['bob', 'takes an id that two others can have', begin('bob', 'jean.paul-luc@a.test'), false],
  [
    'bob',
    'takes the other id of the same two',
    change(chat('bob', 'jean.paul-luc@a.test'), room('jean.paul-luc@a.test', 'bob')),
    true,
  ],
  ['bob', 'puts her out', change(chat('bob', 'eve')), false],
  ['bob', 'has a list of phones', change({ deviceToken: ['b'] }, 'users/bob@shop.test'), false],
  ['bob', 'is in a list of chats', change({ chatWith: ['b'] }, 'users/bob@shop.test'), false],
  ['bob', 'keeps other things there', change({ note: '1' }, 'users/bob@shop.test'), false],

  ['may?', 'reads the chat of an unconfirmed address', (cloud) => cloud.get(room('bob', 'may')), false],
  ['may?', 'writes there', write('may', {}, room('bob', 'may')), false],
  ['may?', 'begins a chat', begin('may', 'bob'), false],
  ['', 'reads a chat', (cloud) => cloud.get(ours), false],
  ['', 'looks for a chat that is not there', (cloud) => cloud.get(room('eve', 'ann')), false],
]

function askAll(signIn: () => SignIn) {
  beforeAll(async () => {
    for (const [one, other] of [
      ['ann', 'bob'],
      ['bob', 'may'],
    ] as const) {
      await (
        await signIn()(one)
      ).transact(async (transaction) => {
        transaction.merge(room(one, other), chat(one, other))
        transaction.merge(`${room(one, other)}/chatScreen/first`, message(one))
      })
    }
  })
  test.each(cases)('%s %s', async (who, _, act, isAllowed) => {
    const answer = act(await signIn()(who))
    await (isAllowed ? answer : expect(answer).rejects.toMatchObject({ code: 'forbidden' }))
  })
}

describe('the demo shop', () => {
  const shop = createDemoShop()
  shop.memory.cloud.documents.keep('staff/bob@shop.test', { name: 'Bob' })
  beforeAll(() => {
    vi.stubGlobal('fetch', (address: string, init?: RequestInit) => shop.fetch(new Request(address, init)))
  })
  afterAll(() => vi.unstubAllGlobals())

  askAll(() => async (who) => {
    const [{ demoAuth }, { demoDocuments }] = await Promise.all([
      import('@/common/cloud/demo/auth'),
      import('@/common/cloud/demo/documents'),
    ])
    if (who === '') await demoAuth.signOut()
    else if (who.startsWith('+')) {
      const check = await demoAuth.sendCode(who, () => {})
      const sent = shop.memory.cloud.outbox.sent.at(-1)
      await check.confirm(sent?.kind === 'code' ? sent.code : '')
    } else if (who.endsWith('?')) await demoAuth.signIn(emailOf(who), 'taken')
    else
      await demoAuth.signInWith('google', {
        access: writeIdentity({ email: emailOf(who) }),
        id: undefined,
        profile: {},
      })
    return demoDocuments
  })
})

describe.skipIf(!hasFirestoreEmulator)('Firestore', () => {
  let port = 0
  let stop = async () => {}
  const projectId = `demo-${crypto.randomUUID()}`
  const opened = new Map<Who, CloudDocuments>()

  beforeAll(async () => {
    ;({ port, stop } = await startFirestoreEmulator())
    // As the owner does in the console.
    const documents = `http://127.0.0.1:${port}/v1/projects/${projectId}/databases/(default)/documents`
    const body = JSON.stringify({ fields: { name: { stringValue: 'Bob' } } })
    await fetch(`${documents}/staff/bob@shop.test`, {
      method: 'PATCH',
      headers: { Authorization: 'Bearer owner' },
      body,
    })
  }, 60_000)
  afterAll(() => stop())

  /** Loads the app's own way to Firestore once for each person: the app has but one. */
  async function open(who: Who): Promise<CloudDocuments> {
    const app = initializeApp({ projectId, apiKey: 'demo' }, crypto.randomUUID())
    const token = who.startsWith('+')
      ? { sub: who, phone_number: who }
      : { sub: who, email: emailOf(who), email_verified: !who.endsWith('?') }
    const options = who ? { mockUserToken: token } : {}
    lite.connectFirestoreEmulator(lite.getFirestore(app), '127.0.0.1', port, options)
    live.connectFirestoreEmulator(live.getFirestore(app), '127.0.0.1', port, options)
    vi.resetModules()
    vi.doMock('@/common/cloud/firebase/app', () => ({ app }))
    return (await import('@/common/cloud/firebase/documents')).firebaseDocuments
  }

  const signIn: SignIn = async (who) => {
    const documents = opened.get(who) ?? (await open(who))
    opened.set(who, documents)
    return documents
  }
  askAll(() => signIn)

  test('two who write first at the same moment have one chat', async () => {
    const [bob, eve] = [
      { email: emailOf('bob'), name: 'bob' },
      { email: emailOf('eve'), name: 'eve' },
    ]
    const [cloudOfBob, cloudOfEve] = [await signIn('bob'), await signIn('eve')]
    const words = (id: string) => ({ id, text: 'Hello', isRepeated: false })
    await Promise.all([
      writeMessage(cloudOfBob, { me: bob, partner: eve }, words('bob')),
      writeMessage(cloudOfEve, { me: eve, partner: bob }, words('eve')),
    ])
    const chats = await cloudOfEve.list(chatsOf('eve'))
    expect(chats.map(({ id }) => id)).toHaveLength(1)
    const [first, second] = await cloudOfBob.list(messagesOf(`chatRooms/${chats[0]?.id}`))
    expect([first?.id, second?.id].toSorted()).toEqual(['bob', 'eve'])
    expect(String(first?.fields['createdAt']) < String(second?.fields['createdAt'])).toBe(true)
  })

  test('what one writes, the other sees in order, page by page', async () => {
    // What watches is loaded later than the rest, with the app of whoever was opened last.
    const [ann, bob] = [await signIn('ann'), await open('bob')]
    const path = `${room('ann', 'bob')}/chatScreen`
    const latest = { collection: path, orderBy: 'createdAt', descending: true, limit: 2 }
    const seen: string[][] = []
    const fail = vi.fn()
    const end = bob.watchList(
      latest,
      (found) => seen.push(found.map(({ fields }) => String(fields['createdAt']))),
      fail,
    )
    await vi.waitFor(() => expect(seen.length).toBeGreaterThan(0), 10_000)
    const [first, second, third] = [1, 2, 3].map((hour) => timeAfter(hour * 3_600_000))
    for (const createdAt of [first, second, third]) await ann.add(path, message('ann', { createdAt }))
    await vi.waitFor(() => expect(seen.at(-1)).toEqual([third, second]), 10_000)
    const [older] = await bob.list({ ...latest, after: second, limit: 1 })
    expect(older?.fields['createdAt']).toBe(first)
    end()
    expect(fail).not.toHaveBeenCalled()
  })
})
