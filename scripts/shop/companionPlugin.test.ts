import { afterEach, expect, test, vi } from 'vitest'
import { findObstacle } from './companionPlugin'

afterEach(() => vi.unstubAllGlobals())

test.each([
  ['has it', 200, '{"usd":{"rate":1}}', undefined],
  ['never had it', 404, '{"code":"rest_no_route"}', 'missing'],
  ['closes its API to strangers', 401, '{"code":"rest_not_logged_in"}', 'closed'],
  ['has broken down', 500, '{"code":"internal_server_error"}', undefined],
])('a shop that %s', async (_, status, body, obstacle) => {
  vi.stubGlobal('fetch', async () => new Response(body, { status }))
  expect(await findObstacle('https://shop.test')).toBe(obstacle)
})
