import { initializeApp } from 'firebase/app'
import * as live from 'firebase/firestore'
import * as lite from 'firebase/firestore/lite'
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest'
import { createDemoShop, writeIdentity } from '@/../demo-shop/createDemoShop.ts'
import { hasFirestoreEmulator, startFirestoreEmulator } from '@/../scripts/firestoreEmulator.ts'
import type { CloudDocuments, Fields } from '@/common/cloud'
import { writeMessage } from './chatStore'

/** Who asks: an address that ends with a question mark hasn't been confirmed. */
type Who = '' | 'ann' | 'bob' | 'eve' | 'may?'
type SignIn = (who: Who) => Promise<CloudDocuments>

const emailOf = (name: string) => `${name.replace('?', '')}@shop.test`

/** The fields of a chat. The first one has written last, and the other hasn't read it. */
function chat(one: string, other: string, more: Fields = {}, unread = 1): Fields {
  const members = [emailOf(one), emailOf(other)]
  const users = members.map((email, i) => ({ email, name: email, unread: i * unread }))
  return { users, members, userEmail: emailOf(one), lastestMessage: 'Hello', createdAt: '2026', ...more }
}

const room = (one: string, other: string) => `chatRooms/${emailOf(one)}-${emailOf(other)}`
const ours = room('ann', 'bob')
const message = (sender: string, text = 'Hello') => ({
  text,
  sender: emailOf(sender),
  createdAt: '2026',
  image: '',
})
const chatsOf = (name: string) =>
  ({
    collection: 'chatRooms',
    orderBy: 'createdAt',
    descending: true,
    has: ['members', emailOf(name)],
  }) as const
const messagesOf = (path: string) => ({ collection: `${path}/chatScreen`, orderBy: 'createdAt' })

const cases: [
  who: Who,
  does: string,
  act: (cloud: CloudDocuments) => Promise<unknown>,
  isAllowed: boolean,
][] = [
  ['ann', 'reads her chat', (cloud) => cloud.get(ours), true],
  ['ann', 'reads its messages', (cloud) => cloud.list(messagesOf(ours)), true],
  ['ann', 'lists her chats', (cloud) => cloud.list(chatsOf('ann')), true],
  ['ann', 'looks for a chat that is not there', (cloud) => cloud.get(room('eve', 'ann')), true],
  ['ann', 'writes', (cloud) => cloud.add(`${ours}/chatScreen`, message('ann')), true],
  ['ann', 'says that she is typing', (cloud) => cloud.merge(ours, { typing: { 'ann@shop.test': 1 } }), true],
  [
    'ann',
    'tells where her phone is',
    (cloud) => cloud.merge('users/ann@shop.test', { deviceToken: '1' }),
    true,
  ],
  [
    'ann',
    'marks her message as read by the other',
    (cloud) => cloud.merge(room('ann', 'may'), chat('ann', 'may', {}, 0)),
    false,
  ],
  ['bob', 'answers', (cloud) => cloud.merge(ours, chat('bob', 'ann')), true],

  ['eve', 'reads a strange chat', (cloud) => cloud.get(ours), false],
  ['eve', 'reads its messages', (cloud) => cloud.list(messagesOf(ours)), false],
  ['eve', 'reads one message', (cloud) => cloud.get(`${ours}/chatScreen/first`), false],
  ['eve', 'lists strange chats', (cloud) => cloud.list(chatsOf('ann')), false],
  ['eve', 'lists all chats', (cloud) => cloud.list({ collection: 'chatRooms', orderBy: 'createdAt' }), false],
  ['eve', 'writes into a strange chat', (cloud) => cloud.add(`${ours}/chatScreen`, message('eve')), false],
  ['eve', 'joins a strange chat', (cloud) => cloud.merge(ours, chat('eve', 'bob')), false],
  ['eve', 'begins a chat of others', (cloud) => cloud.merge(room('bob', 'may'), chat('bob', 'may')), false],
  ['eve', 'takes an id of others', (cloud) => cloud.merge(room('bob', 'ann'), chat('eve', 'bob')), false],
  ['eve', 'looks for a phone', (cloud) => cloud.get('users/ann@shop.test'), false],
  ['eve', 'redirects notices', (cloud) => cloud.merge('users/ann@shop.test', { deviceToken: 'e' }), false],
  ['eve', 'writes elsewhere', (cloud) => cloud.merge('orders/1', { paid: true }), false],

  ['bob', 'writes as another', (cloud) => cloud.add(`${ours}/chatScreen`, message('ann')), false],
  ['bob', 'changes a message', (cloud) => cloud.merge(`${ours}/chatScreen/first`, message('bob')), false],
  [
    'bob',
    'writes a book',
    (cloud) => cloud.add(`${ours}/chatScreen`, message('bob', 'b'.repeat(4001))),
    false,
  ],
  [
    'bob',
    'shows words as hers',
    (cloud) => cloud.merge(ours, chat('ann', 'bob', { lastestMessage: 'Yes' })),
    false,
  ],
  ['bob', 'types for her', (cloud) => cloud.merge(ours, { typing: { 'ann@shop.test': 2 } }), false],
  ['bob', 'begins a chat', (cloud) => cloud.merge(room('bob', 'kim'), chat('bob', 'kim')), true],
  [
    'bob',
    'begins one with words shown as hers',
    (cloud) => cloud.merge(room('bob', 'liz'), chat('liz', 'bob')),
    false,
  ],
  [
    'bob',
    'begins one with words of nobody',
    (cloud) => cloud.merge(room('bob', 'liz'), chat('bob', 'liz', { userEmail: '' })),
    false,
  ],
  [
    'bob',
    'begins one as if she were typing',
    (cloud) => cloud.merge(room('bob', 'liz'), chat('bob', 'liz', { typing: { 'liz@shop.test': 1 } })),
    false,
  ],
  [
    'bob',
    'begins one with a hundred messages',
    (cloud) => cloud.merge(room('bob', 'liz'), chat('bob', 'liz', {}, 100)),
    false,
  ],
  ['bob', 'puts her out', (cloud) => cloud.merge(ours, chat('bob', 'eve')), false],
  ['bob', 'keeps other things there', (cloud) => cloud.merge('users/bob@shop.test', { note: '1' }), false],

  ['may?', 'reads the chat of an unconfirmed address', (cloud) => cloud.get(room('ann', 'may')), false],
  ['may?', 'writes there', (cloud) => cloud.add(`${room('ann', 'may')}/chatScreen`, message('may')), false],
  ['may?', 'begins a chat', (cloud) => cloud.merge(room('may', 'bob'), chat('may', 'bob')), false],
  ['', 'reads a chat', (cloud) => cloud.get(ours), false],
  ['', 'looks for a chat that is not there', (cloud) => cloud.get(room('eve', 'ann')), false],
]

function askAll(signIn: () => SignIn) {
  beforeAll(async () => {
    const ann = await signIn()('ann')
    for (const partner of ['bob', 'may']) {
      await ann.transact(async (transaction) => {
        transaction.merge(room('ann', partner), chat('ann', partner))
        transaction.merge(`${room('ann', partner)}/chatScreen/first`, message('ann'))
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
    else if (who.endsWith('?')) await demoAuth.signIn(emailOf(who), 'taken')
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
  }, 60_000)
  afterAll(() => stop())

  /** Loads the app's own way to Firestore once for each person: the app has but one. */
  async function open(who: Who): Promise<CloudDocuments> {
    const app = initializeApp({ projectId, apiKey: 'demo' }, crypto.randomUUID())
    const token = { sub: who, email: emailOf(who), email_verified: !who.endsWith('?') }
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
    for (const createdAt of ['2027-01', '2027-02', '2027-03'])
      await ann.add(path, { ...message('ann'), createdAt })
    await vi.waitFor(() => expect(seen.at(-1)).toEqual(['2027-03', '2027-02']), 10_000)
    const [older] = await bob.list({ ...latest, after: '2027-02', limit: 1 })
    expect(older?.fields['createdAt']).toBe('2027-01')
    end()
    expect(fail).not.toHaveBeenCalled()
  })
})
