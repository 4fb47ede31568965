import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => vi.unstubAllEnvs())

test('offers no way to reach the shop that it has not named', async () => {
  vi.stubEnv('VITE_SHOP_PHONE', '')
  vi.stubEnv('VITE_MESSENGER_PAGE', '')
  vi.stubEnv('VITE_CHAT_ADMIN_EMAIL', 'help@shop.test')
  vi.resetModules()
  const { contacts } = await import('./contacts')
  expect(contacts({ lacksPlugin: true }).map(({ app }) => app)).toEqual(['mailto:help@shop.test'])
})
