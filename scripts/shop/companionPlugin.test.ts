import { afterEach, expect, test, vi } from 'vitest'
import { lacksPlugin } from './companionPlugin'

afterEach(() => vi.unstubAllGlobals())

test.each([
  ['has it', 200, '{"usd":{"rate":1}}', false],
  ['never had it', 404, '{"code":"rest_no_route"}', true],
  ['closes its API to strangers', 401, '{"code":"rest_not_logged_in"}', true],
  ['has broken down', 500, '{"code":"internal_server_error"}', false],
])('a shop that %s', async (_, status, body, isMissing) => {
  vi.stubGlobal('fetch', async () => new Response(body, { status }))
  expect(await lacksPlugin('https://shop.test')).toBe(isMissing)
})
