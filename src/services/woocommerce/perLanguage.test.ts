import { expect, test, vi } from 'vitest'
import { perLanguage } from './perLanguage'

test('keeps one language, shares a load, forgets a failure and hands out copies', async () => {
  const load = vi.fn(async (lang?: string) => [`shoes in ${lang}`])
  const read = perLanguage(load)

  const [first, second] = await Promise.all([read({ lang: 'en' }), read({ lang: 'en' })])
  first.pop()
  expect(second).toEqual(['shoes in en'])
  expect(await read({ lang: 'en' })).toEqual(['shoes in en'])
  expect(load).toHaveBeenCalledTimes(1)
  await read({ lang: 'en', isFresh: true })
  expect(load).toHaveBeenCalledTimes(2)

  load.mockRejectedValueOnce(new Error('offline'))
  await expect(read({ lang: 'de' })).rejects.toThrow('offline')
  expect(await read({ lang: 'de' })).toEqual(['shoes in de'])
})
