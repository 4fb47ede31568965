/*
 * Signs shoppers in and out through the models and checks which requests then reach the cloud.
 * `fetch` is replaced by `cloud`, which notes sign-ins and writes in `heard` and keeps the last
 * account for lookups, while one mocked plugin answers for the phone. `beforeEach` empties `heard`
 * and installs a shop that accepts everyone. What the cloud is told goes through a queue, so the
 * tests wait, by a pause or by `askCloudUser`, before they look at `heard`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { changeSettings } from '@/common/config/changeSettings'
import { withSettings } from '@/common/config/withSettings'
import { platform } from '@/common/platform'
import { pause } from '@/common/tools/pause'
import { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { createModels } from './Models'
import { askCloudUser } from './tellCloud'
import type { UserModel } from './UserModel'

/**
 * Vitest moves `vi.mock` above the imports, so what its factories use has to be made in
 * `vi.hoisted`. One object serves as every registered plugin, hence a login result with an access
 * token, an id token and a profile together.
 */
const { plugin, loadLibrary } = vi.hoisted(() => {
  const profile = { user: '00.1a.2', email: 'ann@shop.test', givenName: 'Ann', familyName: 'Lee' }
  const result = { accessToken: { token: 'access' }, idToken: 'id', profile }
  const plugin = {
    initialize: async () => {},
    login: async () => ({ result }),
    logout: async () => {},
    getToken: async () => ({ token: 'phone' }),
    deleteToken: async () => {},
  }
  return { plugin, loadLibrary: vi.fn() }
})

vi.mock('@capacitor/core', () => ({ registerPlugin: () => plugin }))
// The factory runs when the library is first imported, so a call of `loadLibrary` means that it
// was loaded. `load` then gives the real one.
vi.mock('firebase/app', async (load) => {
  loadLibrary()
  return load()
})

/** What has reached the cloud, in short. */
const heard: string[] = []
/** Who has signed in there last. */
let account = {}
/**
 * Shaped like a JWT: three base64 parts, the middle one with an expiry far ahead, so that the
 * token doesn't count as expired.
 */
const idToken = ['{}', '{"exp":9999999999,"iat":1}', ''].map((part) => btoa(part)).join('.')

/** Answers as the real one does. It knows Ann and her password, and lets nobody write who isn't signed in. */
async function cloud(address: string | URL, { body, headers }: RequestInit = {}): Promise<Response> {
  const { pathname, searchParams } = new URL(address)
  const sent = JSON.parse(String(body))
  const task = pathname.split(':').at(-1) ?? ''
  if (task === 'lookup') return Response.json({ users: [{ localId: 'a', ...account }] })
  if (task === 'commit') {
    const [{ update }] = sent.writes
    const isSignedIn = new Headers(headers).has('Authorization')
    const fields = Object.keys(update.fields).toSorted()
    heard.push(`${isSignedIn ? '' : 'nobody: '}${update.name.split('/documents/')[1]} ${fields.join(' ')}`)
    return isSignedIn ? Response.json({ writeResults: [{}], commitTime: '2026-01-01T00:00:00Z' }) : refuse('')
  }
  if (pathname.endsWith('.json')) {
    heard.push(`${pathname} ${sent.email} ${sent.fullName}`)
    return searchParams.get('auth') === idToken ? Response.json(sent) : refuse('')
  }
  // A sign-in through a provider has no `email` but a form in `postBody`. The names are looked up
  // in a fixed order, so Apple gives "apple.com id access".
  const proof = new URLSearchParams(sent.postBody)
  const who =
    sent.email ?? ['providerId', 'id_token', 'access_token'].flatMap((name) => proof.getAll(name)).join(' ')
  heard.push(`${task} ${who}`)
  const isKnown = sent.email === 'ann@shop.test' && sent.password === 'secret'
  if (task === 'signInWithPassword' && !isKnown) return refuse('INVALID_LOGIN_CREDENTIALS')
  if (task === 'signUp' && sent.email === 'ann@shop.test') return refuse('EMAIL_EXISTS')
  account = { email: sent.email ?? 'ann@shop.test', emailVerified: task !== 'signUp' }
  return Response.json({ idToken, refreshToken: 'r', expiresIn: '3600', localId: 'a' })
}

const refuse = (message: string) => Response.json({ error: { code: 400, message } }, { status: 400 })

vi.stubGlobal('fetch', cloud)
changeSettings({ cloudSettings: { demoUrl: '' } })

/**
 * The shop spells the address with a capital, while the cloud is expected to hear it in small
 * letters. Both users have id 7, so one check fits all ways.
 */
const ann = new User({ id: '7', email: 'Ann@shop.test', cookie: 'ann|1' })
const bob = new User({ id: '7', email: 'bob@shop.test', cookie: 'bob|1' })

type Way = (user: UserModel) => Promise<User>
const login =
  (username: string): Way =>
  (user) =>
    user.login({ username, password: 'secret' })
/**
 * The cloud knows Ann by another password, so it refuses the sign-in and then the sign-up, and the
 * registration must succeed all the same.
 */
const register: Way = (user) =>
  user.createUser({ firstName: 'Ann', lastName: 'Lee', username: 'ann@shop.test', password: 'other' })
const confirmNumber: Way = (user) => user.loginFirebaseSMS({ phoneNumber: '+971 50', idToken })

const online = 'users/ann@shop.test isOnline'
const ways: [string, Way, string[], { type?: 'woo'; isDevice?: boolean }?][] = [
  ['a password', login('ann@shop.test'), ['signInWithPassword ann@shop.test', online]],
  [
    'a password, in a shop without stores',
    login('ann@shop.test'),
    ['signInWithPassword ann@shop.test'],
    { type: 'woo' },
  ],
  [
    'a password that only the shop knows',
    login('bob@shop.test'),
    ['signInWithPassword bob@shop.test', 'signUp bob@shop.test'],
  ],
  ['a name that is no address', login('ann'), ['signInWithPassword ann@shop.test', online]],
  ['a registration', register, ['signInWithPassword ann@shop.test', 'signUp ann@shop.test']],
  ['Google', (user) => user.loginGoogle(), ['signInWithIdp google.com access', online]],
  ['Facebook', (user) => user.loginFB(), ['signInWithIdp facebook.com access', online]],
  [
    'Apple',
    (user) => user.loginApple(),
    ['signInWithIdp apple.com id access', '/001a2.json ann@shop.test Ann Lee', online],
  ],
  ['a number', confirmNumber, []],
  [
    'a password on a phone',
    login('ann@shop.test'),
    ['signInWithPassword ann@shop.test', 'users/ann@shop.test deviceToken isOnline'],
    { isDevice: true },
  ],
]

beforeEach(() => {
  heard.length = 0
  const login = async () => ann
  Services.install({
    login: async ({ username }) => (username === bob.email ? bob : ann),
    createUser: login,
    loginGoogle: login,
    loginFacebook: login,
    loginApple: login,
    loginSMS: login,
    getCustomerInfo: async () => ({}),
    // Nobody waits until the shop knows the phone.
    updateUserInfo: () => new Promise(() => {}),
  })
  // Vitest runs the returned function after each test. `platform` is shared, so a phone would
  // otherwise leak into the next one.
  return () => void (platform.isDevice = false)
})

// Has to come first: `loadLibrary` is never reset, and the tests below do load the library.
test('a shop without a cloud sends nothing there and never loads its library', async () => {
  await withSettings({ advancedSettings: { EnableFirebase: false } }, async () => {
    const { user } = createModels()
    for (const [, way] of ways) {
      await way(user)
      await user.logout()
    }
    await pause(50)
  })
  expect(heard).toEqual([])
  expect(loadLibrary).not.toHaveBeenCalled()
})

test.each(ways)(
  'the cloud follows who signs in with %s, and never stands in the way',
  async (_, way, expected, { type = 'dokan', isDevice = false } = {}) => {
    await withSettings({ serverSettings: { type } }, async () => {
      const { user } = createModels()
      platform.isDevice = isDevice
      expect(await way(user)).toMatchObject({ id: '7' })
      // Waits for the cloud's queue, so `heard` is complete by the next line. The phone's own
      // queue, which may still hang on `updateUserInfo`, isn't waited for.
      await askCloudUser()
      expect(heard).toEqual(expected)
      // Whoever comes next finds nobody signed in there.
      await user.logout()
      expect(await askCloudUser()).toBeUndefined()
    })
  },
)
