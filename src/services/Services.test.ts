import { afterEach, expect, it, vi } from 'vitest'
import { serverSettings } from '@/common/config'
import { writeIdentity } from '@/../demo-shop/createDemoShop.ts'
import { Services } from './Services'
import { openDemoShop } from './testShop'

afterEach(() => vi.unstubAllGlobals())

const names = (list: readonly { name: string }[]) => list.map(({ name }) => name)
const ann = { firstName: 'Ann', lastName: 'Lee', username: 'ann@shop.example', password: 'secret' }

it('signs in whoever can prove who they are', async () => {
  const shop = openDemoShop()
  const token = writeIdentity({ email: 'gina@shop.example', name: 'Gina Ray' })
  expect(await Services.loginGoogle({ token })).toMatchObject({ name: 'Gina Ray', isSocial: true })
  await expect(Services.loginFacebook({ token: 'made up' })).rejects.toThrow('Invalid access token.')
  const ofAnotherApp = writeIdentity({ email: 'gina@shop.example', aud: 'game' })
  await expect(Services.loginGoogle({ token: ofAnotherApp })).rejects.toThrow('another app')

  const { cookie = '' } = await Services.createUser(ann)
  await expect(Services.createUser(ann)).rejects.toThrow('already registered')
  await expect(Services.login({ ...ann, password: 'guess' })).rejects.toMatchObject({ kind: 'refused' })
  await Services.updateUserInfo({ display_name: 'Zoë + Co' }, cookie)
  expect(await Services.getUserInfo(cookie)).toMatchObject({ name: 'Zoë + Co', isVender: false })
  expect(await Services.getUserInfo('ann|1|2|3')).toBeUndefined()

  await Services.submitForgotPassword({ data: { user_login: ann.username } })
  const [mail] = shop.memory.cloud.outbox.sent
  await fetch(mail?.kind === 'mail' ? mail.link : '', { method: 'POST', body: 'password=remembered' })
  await expect(Services.login(ann)).rejects.toMatchObject({ kind: 'refused' })
  expect(await Services.login({ ...ann, password: 'remembered' })).toMatchObject({ name: 'Zoë + Co' })
})

it('keeps out whoever has prepared an account for somebody else', async () => {
  openDemoShop()
  const { id, cookie = '' } = await Services.createUser(ann)
  const { id: own } = await Services.loginGoogle({ token: writeIdentity({ email: ann.username }) })
  expect(own).toBe(id)
  expect(await Services.getUserInfo(cookie)).toBeUndefined()
  await expect(Services.login(ann)).rejects.toMatchObject({ kind: 'refused' })

  // Somebody else's account that is only called by the address.
  const trap = { user_login: 'ben@shop.example', user_email: 'eve@shop.example', user_pass: 'secret' }
  const url = `${serverSettings.url}wp-json/api/plumo_user/sign_up`
  const { user_id: trapId } = await (await fetch(url, { method: 'POST', body: JSON.stringify(trap) })).json()
  const ben = await Services.loginGoogle({ token: writeIdentity({ email: trap.user_login }) })
  expect(ben.id).not.toBe(String(trapId))
})

it('takes a new password only from whoever reads the mails of the account', async () => {
  const shop = openDemoShop()
  const { cookie = '' } = await Services.createUser({ ...ann, username: 'eve@shop.example' })
  await Services.submitForgotPassword({ data: { user_login: 'eve@shop.example' } })
  await Services.updateUserInfo({ user_email: 'ben@shop.example' }, cookie)
  const mail = shop.memory.cloud.outbox.sent.at(-1)
  const reply = await fetch(mail?.kind === 'mail' ? mail.link : '', { method: 'POST', body: 'password=x' })
  expect(reply.status).toBe(400)
})

it.each(['dokan', 'wcfm'] as const)('sells in the stores of %s', async (marketplace) => {
  openDemoShop({ marketplace })
  const [store] = await Services.searchStores({ keyword: 'green corner' })
  const id = store?.id ?? expect.fail('no store')
  expect(await Services.getStoreInfo(id)).toEqual(store)
  expect(names(await Services.getFeaturedStores())).toContain('The Green Corner')
  const [product] = await Services.getProductsByStore({ storeId: id })
  expect(product?.store).toEqual(store)
  expect((await Services.getReviewsStore({ storeId: id })).length).toBeGreaterThan(0)

  const [suggested] = await Services.getAutoCompletePlaces('creekside', 'search')
  const place = await Services.getPlaceDetail(suggested ?? expect.fail('no place'), 'search')
  expect(names(await Services.getNearbyStores(place))).toContain('The Green Corner')

  const { cookie = '', isVender } = await Services.createUser({ ...ann, isVendor: true })
  expect(isVender).toBe(true)
  await Services.createProduct(cookie, { title: 'Salt & Pepper', regular_price: '12' })
  expect(names(await Services.getOwnProducts(cookie, {}))).toEqual(['Salt & Pepper'])
  await expect(Services.createProduct('', { title: 'Hat' })).rejects.toThrow('not allowed')
})

it('finds the stores around a place without the companion plugin, too', async () => {
  const shop = openDemoShop()
  const [suggested] = await Services.getAutoCompletePlaces('creekside', 'search')
  const place = await Services.getPlaceDetail(suggested ?? expect.fail('no place'), 'search')
  const near = names(await Services.getNearbyStores(place))
  shop.memory.changes.plugin = false
  expect(names(await Services.getNearbyStores(place)).toSorted()).toEqual(near.toSorted())
  expect(near.length).toBeLessThan((await Services.searchStores({})).length)
})

it.each([
  ['Palm Street Library', undefined],
  ['Canal House', { lat: 40.75, lng: -73.98 }],
])('suggests of all streets the one around the map first: %s', async (name, near) => {
  openDemoShop()
  const found = await Services.getAutoCompletePlaces('street', 'search', near)
  expect([found[0]?.description, found.length]).toEqual([expect.stringContaining(name), 3])
})

it('tells shoppers about their own orders only', async () => {
  openDemoShop()
  const user = await Services.login({ username: 'shopper', password: 'shopper' })
  const orders = await Services.getMyOrders({ userModel: { user }, page: 1 })
  const trackings = await Promise.all(
    orders.map(({ number }) => Services.getAllTracking({ userModel: { user }, orderNumber: number })),
  )
  const sent = orders.find((_, index) => trackings[index]?.trackings.length) ?? expect.fail('nothing sent')
  const notes = await Promise.all(
    orders.map(({ id }) => Services.getOrderNote({ userModel: { user }, orderId: id })),
  )
  const words = notes.flat().map(({ note }) => note)
  expect(words).toContain('Bruno is at the embroiderer. He is very brave.')
  expect(words).not.toContain('Pack the honey upright.')
  await expect(Services.getMyOrders({ userModel: {}, page: 1 })).rejects.toMatchObject({ kind: 'refused' })
  await expect(Services.getAllTracking({ userModel: {}, orderNumber: sent.number })).rejects.toThrow(
    'not allowed',
  )
})

it('reads the blog to its end', async () => {
  openDemoShop()
  const [post] = await Services.getBlogs({ page: 1 })
  expect(await Services.getBlog(post?.id ?? '')).toMatchObject({ title: post?.title })
  expect(await Services.getBlogs({ page: 99 })).toEqual([])
  expect(await Services.getBlog('1')).toBeUndefined()
  expect(await Services.getPageById(25569)).toMatchObject({ slug: 'privacy' })
})
