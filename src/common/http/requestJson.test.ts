import { afterEach, expect, test, vi } from 'vitest'
import { platform } from '@/common/platform'
import { requestJson, type JsonRequest } from './requestJson'

const phone = vi.hoisted(() => ({ request: vi.fn() }))
vi.mock('@capacitor/core', () => ({ CapacitorHttp: phone }))

vi.mock('@/common/tools/pause', () => ({ pause: async () => {} }))

afterEach(() => {
  platform.isDevice = false
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

function answer(status: number, body: string) {
  vi.stubGlobal('fetch', async () => new Response(body, { status }))
}

const broken = { kind: 'broken', message: 'Something went wrong. Please try again later.' }

test.each<[string, number, string, JsonRequest, object]>([
  [
    "the shop's words, as text",
    400,
    '{"code":"no_coupon","message":"<b>Coupon</b> &quot;gift&quot; does not exist!"}',
    {},
    { kind: 'refused', message: 'Coupon "gift" does not exist!', code: 'no_coupon' },
  ],
  ['words with a good status', 200, '{"message":"Sorry"}', {}, { kind: 'refused', message: 'Sorry' }],
  ['no words', 403, '{}', { refusal: 'Not now' }, { kind: 'refused', message: 'Not now' }],
  ['an error without words', 500, '[]', { refusal: 'Not now' }, broken],
  ['a route that no plugin answers', 404, '{"code":"rest_no_route","message":"No route"}', {}, broken],
  [
    'the words of a shop that has broken down',
    500,
    '{"code":"internal_server_error","message":"<p>There has been a critical error on this website.</p>"}',
    { refusal: 'Not now' },
    broken,
  ],
  [
    'a shop in maintenance',
    503,
    '{"code":"wp_die","message":"Briefly unavailable for scheduled maintenance."}',
    {},
    { kind: 'broken', message: 'The shop is taking a short break. Please try again in a few minutes.' },
  ],
  [
    'a visitor who asks too much',
    429,
    '<html>',
    {},
    { kind: 'broken', message: 'The shop is taking a short break. Please try again in a few minutes.' },
  ],
  [
    'the payment server’s own words about that',
    429,
    '{"code":"payment_limit","message":"Too many payments."}',
    { method: 'POST' },
    { kind: 'refused', message: 'Too many payments.', code: 'payment_limit' },
  ],
  ['a page in place of data', 200, '<html>', {}, broken],
  ['another status than the one that means done', 200, '{"id":7}', { doneStatus: 201 }, broken],
])('refuses %s', async (_, status, body, request, error) => {
  answer(status, body)
  await expect(requestJson('http://shop.test/', request)).rejects.toMatchObject(error)
})

test.each([
  ['a lost line', false, 'No internet connection'],
  ['a shop that is down', true, 'The shop doesn’t answer. Please try again.'],
])('tells %s from a refusal', async (_, onLine, message) => {
  vi.stubGlobal('navigator', { onLine })
  const lose = () => Promise.reject(new TypeError('Failed to fetch'))
  vi.stubGlobal('fetch', lose)
  for (const asked of [undefined, lose()]) {
    await expect(requestJson('http://shop.test/', { asked })).rejects.toMatchObject({
      kind: 'offline',
      message,
    })
  }
})

test('gives back what a good reply holds', async () => {
  answer(201, '{"id":7,"message":""}')
  await expect(requestJson('http://shop.test/', { doneStatus: 201 })).resolves.toEqual({ id: 7, message: '' })
})

test('asks others through the phone, and the app itself for its own files', async () => {
  platform.isDevice = true
  answer(200, '["own"]')
  phone.request.mockImplementation(async ({ url }) => {
    const isPlain = url.includes('text')
    const headers = { 'content-type': isPlain ? 'text/plain' : 'application/json; charset=UTF-8' }
    return { status: 200, headers, data: isPlain ? '["text"]' : ['shop'] }
  })
  const cases = {
    'https://shop.test/': 'shop',
    'https://shop.test/text': 'text',
    '/lib/config/config_en.json': 'own',
  }
  for (const [address, word] of Object.entries(cases)) expect(await requestJson(address)).toEqual([word])
  expect(phone.request).toHaveBeenCalledWith(expect.objectContaining({ readTimeout: 15_000 }))
})

test('cuts what is never answered, and sends a question once more', async () => {
  vi.useFakeTimers()
  const neverAnswer = vi.fn(
    (_: string, { signal }: RequestInit) =>
      new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  )
  vi.stubGlobal('fetch', neverAnswer)
  const lost = { kind: 'offline' }
  const question = expect(requestJson('http://shop.test/')).rejects.toMatchObject(lost)
  const order = expect(requestJson('http://shop.test/', { method: 'POST' })).rejects.toMatchObject(lost)
  await vi.advanceTimersByTimeAsync(15_000)
  expect(neverAnswer).toHaveBeenCalledTimes(3)
  await vi.advanceTimersByTimeAsync(15_000)
  await question
  await vi.advanceTimersByTimeAsync(30_000)
  await order
  expect(neverAnswer).toHaveBeenCalledTimes(3)
})

test.each([
  ['one breakdown of the shop', [500]],
  ['asking more at once than the shop answers', [429, 429, 429]],
])('gets over %s, and over warnings before the answer', async (_, failures) => {
  const answers = failures.map((status) => new Response('', { status }))
  answers.push(new Response('<br />\n<b>Warning</b>: …\n[7]'))
  vi.stubGlobal('fetch', async () => answers.shift())
  await expect(requestJson('http://shop.test/')).resolves.toEqual([7])
})

test('gets an answer without PHP’s warnings, which WordPress keeps to itself where JSON is asked for', async () => {
  const answerTo = (headers: HeadersInit | undefined) =>
    new Headers(headers).get('Accept') === 'application/json' ? '[7]' : '[7]<br />\n<b>Warning</b>: …'
  vi.stubGlobal('fetch', async (_: string, { headers }: RequestInit) => new Response(answerTo(headers)))
  phone.request.mockImplementation(async ({ headers }) => ({
    status: 200,
    headers: {},
    data: answerTo(headers),
  }))
  for (const isDevice of [false, true]) {
    platform.isDevice = isDevice
    await expect(requestJson('https://shop.test/')).resolves.toEqual([7])
  }
})
