import { expect, test } from 'vitest'
import { later } from './later'

test('a question whose code is lost on the way fails as one without an answer, and can be asked again', async () => {
  const tries = [
    async () => Promise.reject(new TypeError('Failed to fetch dynamically imported module')),
    async () => ({ getBlog: async (id: string | number) => ({ id }) as never }),
  ]
  const { getBlog } = later(['getBlog'], () => tries.shift()!())
  await expect(getBlog('5')).rejects.toMatchObject({ name: 'ShopError', kind: 'offline' })
  expect(await getBlog('5')).toEqual({ id: '5' })
})
