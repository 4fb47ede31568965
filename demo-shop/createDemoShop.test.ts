import { expect, test } from 'vitest'
import { createDemoShop, writeIdentity } from './createDemoShop.ts'
import { openShop, small } from './server/testShop.ts'

const origin = 'http://shop.test'

test('signs up, changes the profile, and knows a cookie until the password changes', async () => {
  const { send, ask } = openShop()
  const form = { user_login: 'eve@shop.test', user_email: 'eve@shop.test', user_pass: 'first' }
  const { cookie } = (await send('plumo_user/sign_up/?insecure=cool&', form)).body
  const who = () => ask('api/plumo_user/get_currentuserinfo', cookie)
  const change = async (profile: object) =>
    (await send('plumo_user/update_user_profile', profile, cookie)).status
  const signIn = async (password: string) =>
    (await send('plumo_user/generate_auth_cookie', { username: 'eve@shop.test', password })).status

  expect((await send('plumo_user/sign_up', form)).body.message).toMatch('already registered')
  expect((await send('plumo_user/sign_up', { ...form, role: 'administrator' })).status).toBe(400)
  expect(await change({ user_pass: 'second', current_pass: 'wrong' })).toBe(400)
  expect(await change({ user_email: 'ann@shop.test' })).toBe(400)
  expect(await change({ user_id: 2, display_name: 'Ann' })).toBe(403)
  expect(await change({ display_name: 'Eve' })).toBe(200)
  expect((await who()).body.user).toMatchObject({ displayname: 'Eve', email: 'eve@shop.test' })
  expect(await change({ user_pass: 'second', current_pass: 'first' })).toBe(200)
  expect([await signIn('first'), await signIn('second')]).toEqual([401, 200])
  expect((await who()).body.message).toBe('Invalid cookie')
})

test('lets nobody wait in an account for whoever owns its e-mail address', async () => {
  const { send, ask, shop } = openShop()
  const { accounts, outbox } = shop.memory.cloud
  const byPhone = async () => {
    const check = accounts.sendCode('+971501234567')
    const sent = outbox.sent.at(-1)
    const { idToken } = accounts.confirmCode(check, sent?.kind === 'code' ? sent.code : '')
    const query = new URLSearchParams({ phone: ' 971501234567', id_token: idToken })
    return (await ask(`api/plumo_user/firebase_sms_login?${query}`)).body
  }
  const stranger = await byPhone()
  await send('plumo_user/update_user_profile', { user_email: 'joy@shop.test' }, stranger.cookie)

  const token = writeIdentity({ email: 'Joy@shop.test' })
  const owner = (await ask(`api/plumo_user/google_login?access_token=${token}`)).body
  expect(owner.user.email).toBe('joy@shop.test')
  expect((await ask('api/plumo_user/get_currentuserinfo', stranger.cookie)).status).toBe(401)
  expect((await byPhone()).wp_user_id).not.toBe(owner.wp_user_id)
})

test('takes a guest through the web checkout once, at the shop’s price', async () => {
  const { send, shop } = openShop()
  const body = {
    line_items: [{ product_id: 10, quantity: 1, total: '0.1' }],
    set_paid: true,
    status: 'completed',
  }
  const { body: code } = await send('plumo_user/checkout', { order: btoa(JSON.stringify(body)) })
  const visit = (path: string, press?: string) =>
    shop.fetch(
      new Request(origin + path, press ? { method: 'POST', body: new URLSearchParams({ do: press }) } : {}),
    )
  const next = (reply: Response) => reply.headers.get('Location') ?? ''

  const page = next(await visit(`/checkout?code=${code}&mobile=true`))
  expect((await visit(`/checkout?code=${code}&mobile=true`)).status).toBe(404)
  const declined = await visit(next(await visit(page, 'fail')))
  expect(await declined.text()).toContain('Your payment was declined')
  expect(shop.memory.orders.size).toBe(0)

  const received = next(await visit(page, 'pay'))
  expect(received).toMatch(/^\/checkout\/order-received\/\d+\/\?key=wc_order_/)
  const [order] = [...shop.memory.orders.values()]
  // Tea 20, courier 10, 5 % of both.
  expect(order).toMatchObject({ customer: 0, status: 'processing', totals: { total: 3150 } })
  expect((await visit(page, 'pay')).status).toBe(404)
  expect(await (await visit(received)).text()).toMatch(/site-header.*Thank you.*31\.50 AED.*site-footer/s)
})

test('shows nobody the checkout of a shopper who has signed out', async () => {
  const { send, signIn, shop } = openShop()
  const token = await signIn('ann')
  const order = btoa(JSON.stringify({ token, line_items: [{ product_id: 10, quantity: 1 }] }))
  const open = async () => {
    const { body: code } = await send('plumo_user/checkout', { order })
    return (await shop.fetch(new Request(`${origin}/checkout?code=${code}`))).headers.get('Location')
  }
  const visit = async (page: string | null) => (await shop.fetch(new Request(origin + page))).status
  const page = await open()
  expect(await visit(page)).toBe(200)
  await send('plumo_user/logout', {}, token)
  expect(await visit(page)).toBe(404)
})

test('gives each browser test a shop of its own, which answers as badly as asked', async () => {
  const shop = createDemoShop({ catalogue: small })
  const ask = (name: string, path: string, body?: object) =>
    shop.fetch(
      new Request(origin + path, {
        headers: { Cookie: `a=b; demo-shop=${name}` },
        ...(body && { method: 'POST', body: JSON.stringify(body) }),
      }),
    )
  const stores = '/wp-json/dokan/v1/stores'
  await ask('one', '/demo-shop/fail', { path: 'stores', status: 503, message: 'Busy' })
  await ask('one', '/demo-shop/fail', { path: 'stores', cut: true })
  expect((await ask('two', stores)).status).toBe(200)
  expect(await (await ask('one', stores)).json()).toMatchObject({ message: 'Busy', data: { status: 503 } })
  await expect((await ask('one', stores)).json()).rejects.toThrow(TypeError)
  expect((await ask('one', stores)).status).toBe(200)

  await ask('one', '/demo-shop/delay', { path: 'stores', ms: 30 })
  const start = performance.now()
  await ask('one', stores)
  expect(performance.now() - start).toBeGreaterThan(25)
})
