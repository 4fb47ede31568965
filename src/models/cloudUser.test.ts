import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openCloudAuth } from '@/common/cloud'
import { serverSettings } from '@/common/config'
import { HOUR } from '@/common/tools/milliseconds'
import { setAppConfig } from '@/services/setAppConfig'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import { createModels } from './Models'
import { askCloudUser, tellOfPhone } from './tellCloud'

let shop: ReturnType<typeof createDemoShop>
let isOnline: boolean

beforeEach(() => {
  shop = createDemoShop()
  isOnline = true
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    if (!isOnline) throw new TypeError('Failed to fetch')
    return shop.fetch(new Request(address, init))
  })
  setAppConfig(serverSettings)
})
afterEach(() => vi.unstubAllGlobals())

const alex = { email: 'shopper@shop.example', isEmailVerified: true, address: 'shopper@shop.example' }

test('a password changed in the profile signs in to the cloud as well', async () => {
  const { user } = createModels()
  await user.login({ username: 'shopper', password: 'shopper' })
  const profile = { displayName: 'Alex', email: alex.email, nicename: 'alex', url: '' }
  await user.updateUserInfo({ ...profile, currentPassword: 'shopper', password: 'better' })
  await user.logout()
  expect(await askCloudUser()).toBeUndefined()
  await user.login({ username: 'shopper', password: 'better' })
  expect(await askCloudUser()).toEqual(alex)
  await user.logout()
})

test('one lost answer of the cloud keeps nobody out of the chat', async () => {
  const { user } = createModels()
  shop.trouble.fail({ path: 'cloud/sign-in', cut: true })
  await user.login({ username: 'shopper', password: 'shopper' })
  expect(await askCloudUser()).toEqual(alex)
  await user.logout()
})

test('a password chosen by a link from the shop signs in to the cloud as well', async () => {
  const { user } = createModels()
  await user.submitForgotPassword('shopper')
  const mail = shop.memory.cloud.outbox.sent.at(-1)
  await fetch(mail?.kind === 'mail' ? mail.link : '', { method: 'POST', body: 'password=remembered' })
  await user.login({ username: 'shopper', password: 'remembered' })
  expect(await askCloudUser()).toEqual(alex)
  await user.logout()
})

test('whoever the cloud refuses never finds the last shopper signed in there', async () => {
  const { user } = createModels()
  await user.login({ username: 'shopper', password: 'shopper' })
  expect(await askCloudUser()).toEqual(alex)
  isOnline = false
  await user.logout()
  await vi.waitFor(async () => expect(await askCloudUser()).toBeUndefined())
  isOnline = true

  // The app was closed before the cloud heard of the sign-out.
  await (await openCloudAuth()).signIn(alex.email, 'shopper')
  for (const one of shop.memory.customers.values()) if (one.username === 'vendor') one.password = 'shop alone'
  await user.login({ username: 'vendor', password: 'shop alone' })
  expect(await askCloudUser()).toBeUndefined()
})

test('whoever changes the e-mail address in the profile chats under the new one', async () => {
  const { user } = createModels()
  await user.login({ username: 'shopper', password: 'shopper' })
  expect(await askCloudUser()).toEqual(alex)
  const email = 'Alex@new.example'
  await user.updateUserInfo({ displayName: 'Alex', email, nicename: 'alex', url: '' })
  expect(await askCloudUser()).toBeUndefined()
  await user.login({ username: 'shopper', password: 'shopper' })
  expect(await askCloudUser()).toMatchObject({ email: email.toLowerCase(), isEmailVerified: false })
  await user.logout()
})

/** The shop has heard of the phone. */
const isTold = () => tellOfPhone(async () => {})

test('the shop is told of the phone at a visit that follows an hour or more, not at each start, and before a login ends', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const { user } = createModels()
  await user.login({ username: 'shopper', password: 'shopper' })
  await isTold()
  const account = [...shop.memory.customers.values()].find(({ username }) => username === 'shopper')!
  const phone = account.deviceToken
  const startAgain = async () => {
    account.deviceToken = 'another phone'
    const { user } = createModels()
    await user.ready
    await user.refreshOld()
    await isTold()
    return account.deviceToken
  }
  expect(await startAgain()).toBe('another phone')
  vi.setSystemTime(Date.now() + HOUR)
  expect(await startAgain()).toBe(phone)
  vi.useRealTimers()
  // It hears of the sign-out while the login still holds.
  await user.logout()
  await vi.waitFor(() => expect(account.deviceToken).toBe(''))
})

test('a phone whose shopper signed out without a connection gets none of their messages later', async () => {
  const phoneOf = (name: string) =>
    [...shop.memory.customers.values()].find(({ username }) => username === name)?.deviceToken
  const { user } = createModels()
  await user.login({ username: 'shopper', password: 'shopper' })
  await isTold()
  const before = phoneOf('shopper')
  isOnline = false
  await user.logout()
  await vi.waitFor(async () => expect(await askCloudUser()).toBeUndefined())
  isOnline = true
  await user.login({ username: 'vendor', password: 'vendor' })
  await isTold()
  expect([phoneOf('shopper'), phoneOf('vendor')]).toEqual([before, expect.stringMatching(/./)])
  expect(phoneOf('vendor')).not.toBe(before)
})
