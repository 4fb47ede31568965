import { expect, test, vi } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { openStorage, preferences } from '@/common/storage'
import { browserItems } from '@/common/storage/browserItems'
import { S } from '@/messages/S'
import { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { UserModel } from './UserModel'

const socialLogin = vi.hoisted(() => ({
  initialize: vi.fn(),
  login: vi.fn(),
  logout: () => Promise.reject(new Error('offline')),
}))

vi.mock('@capacitor/core', () => ({ registerPlugin: () => socialLogin }))

vi.mock('@/common/tools/pause', () => ({ pause: async () => {} }))

const vendelo = openStorage('vendelo')
const settle = () => new Promise((resolve) => setTimeout(resolve, 5))

const ann = new User({ id: '7', name: 'Ann', cookie: 'ann|1', isSocial: true, isVender: true })
const renamed = new User({ ...ann, name: 'Ann Lee', isSocial: false })

test.each([
  ['the shop knows more', async () => renamed, { name: 'Ann Lee', isSocial: true, isExpired: false }],
  [
    'there is no connection',
    () => Promise.reject(new ShopError('offline')),
    { name: 'Ann', isSocial: true, isExpired: false },
  ],
  ['the shop no longer accepts the sign-in', async () => undefined, { isExpired: true }],
])('after a restart, when %s', async (_, getUserInfo, expected) => {
  await vendelo.set('userInfo', ann.toJson())
  await preferences.remove('signInChecked')
  Services.install({ getUserInfo })
  const model = new UserModel()
  await model.ready
  await settle()
  const { user, isExpired } = model
  expect({ ...(user && { name: user.name, isSocial: user.isSocial }), isExpired }).toEqual(expected)
  expect(await vendelo.get('userInfo')).toMatchObject({ id: '7', cookie: isExpired ? null : 'ann|1' })
})

test('starts ask about the sign-in once in an hour', async () => {
  await vendelo.set('userInfo', ann.toJson())
  await preferences.remove('signInChecked')
  const getUserInfo = vi.fn(async () => ann)
  Services.install({ getUserInfo })
  const now = Date.now()
  const clock = vi.spyOn(Date, 'now')
  for (const [minutes, times] of [
    [0, 1],
    [59, 1],
    [61, 2],
  ] as const) {
    clock.mockReturnValue(now + minutes * 60_000)
    await new UserModel().ready
    await settle()
    expect(getUserInfo).toHaveBeenCalledTimes(times)
  }
  clock.mockRestore()
})

test('whoever signs in while the device doesn’t tell who was here finds nothing of anybody else', async () => {
  vi.spyOn(browserItems, 'read').mockRejectedValue(new Error('silent'))
  Services.install({ login: async () => ann })
  const model = new UserModel()
  model.onLogout = vi.fn()
  await model.ready
  await model.login({ username: 'ann', password: '' })
  expect(model.onLogout).toHaveBeenCalledTimes(1)
  vi.restoreAllMocks()
})

test('a sign-out stands, whatever the shop still answers about the shopper', async () => {
  await vendelo.set('userInfo', ann.toJson())
  let answer: (user: User) => void = () => {}
  Services.install({ getUserInfo: () => new Promise((resolve) => (answer = resolve)) })
  const model = new UserModel()
  await model.ready
  void model.refresh()
  await model.logout()
  answer(renamed)
  await settle()
  expect([model.user, await vendelo.get('userInfo')]).toEqual([undefined, undefined])
})

test('a sign-in that fails says why and leaves nobody signed in', async () => {
  await vendelo.remove('userInfo')
  Services.install({ login: () => Promise.reject(new ShopError('refused', 'Wrong password')) })
  const model = new UserModel()
  await expect(model.login({ username: 'ann', password: 'x' })).rejects.toThrow('Wrong password')
  expect([model.loading, model.loggedIn]).toEqual([false, false])
})

const canceled = 'The sign-in was cancelled'
const tokenOf = (claims: string) => `e.${Buffer.from(claims).toString('base64url')}.s`
const named = tokenOf('{"sub":"~?~?~","email":"ann@shop.test"}')
const nameless = tokenOf('{"sub":"1"}')

test.each([
  ['loginGoogle', { accessToken: { token: 'of google' } }, 'of google'],
  ['loginApple', { idToken: 'of apple', profile: { email: 'ann@shop.test' } }, 'of apple'],
  ['loginApple', { idToken: named, profile: { email: null } }, named],
  ['loginApple', { idToken: nameless, profile: { email: null } }, S.appleHidesEmail],
  ['loginFB', { accessToken: { token: 'of facebook', declinedPermissions: ['email'] } }, canceled],
  ['loginFB', new Error('Login cancelled'), canceled],
  ['loginApple', new Error('(com.apple.AuthenticationServices.AuthorizationError error 1001.)'), canceled],
] as const)('%s shows the dialog, and the shop checks who it is', async (way, answer, outcome) => {
  socialLogin.login.mockImplementation(async () => {
    if (answer instanceof Error) throw answer
    return { result: answer }
  })
  const check = async (proof: { token: string }) => new User({ id: proof.token, cookie: 'a|1' })
  Services.install({ loginGoogle: check, loginApple: check, loginFacebook: check })
  const model = new UserModel()
  await model.ready
  const signedIn = model[way]().then(
    ({ id }) => id,
    (error: Error) => error.message,
  )
  expect(await signedIn).toBe(outcome)
})

test.each([
  ['a password', false, { user_pass: 'new', current_pass: 'x' }, 'ann|new'],
  ['an account elsewhere', true, {}, 'ann|x'],
])('whoever signed in by %s can change the profile, and stays signed in', async (...row) => {
  const [, isSocial, passwords, cookie] = row
  const updateUserInfo = vi.fn(async () => ({ displayname: 'Ann Lee', email: 'lee@shop.test' }))
  const login = async ({ password }: { password: string }) =>
    new User({ ...ann, isSocial, cookie: `ann|${password}` })
  Services.install({ login, updateUserInfo })
  const model = new UserModel()
  await model.login({ username: 'ann', password: 'x' })
  const profile = { displayName: 'Ann Lee', email: 'lee@shop.test', nicename: 'ann', url: '' }
  await model.updateUserInfo({ ...profile, password: 'new', currentPassword: 'x' })
  await settle()
  const sent = { user_id: '7', display_name: 'Ann Lee', user_email: 'lee@shop.test', user_nicename: 'ann' }
  expect(updateUserInfo).toHaveBeenCalledWith({ ...sent, user_url: '', ...passwords }, 'ann|x')
  const changed = { name: 'Ann Lee', email: 'lee@shop.test', cookie, isVender: true }
  expect(model.user).toMatchObject(changed)
  expect(await vendelo.get('userInfo')).toMatchObject(changed)
})
