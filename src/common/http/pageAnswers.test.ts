import { afterEach, expect, test, vi } from 'vitest'
import { takePageAnswer } from './pageAnswers'

afterEach(() => vi.unstubAllGlobals())

test('what the page has asked answers one question of the app, and none after a minute', async () => {
  const answer = Promise.resolve({ status: 200, data: 'now' })
  vi.stubGlobal('pageAnswers', new Map(['/first', '/second'].map((address) => [address, answer])))
  const clock = vi.spyOn(performance, 'now').mockReturnValue(59_000)
  expect([takePageAnswer('/first'), takePageAnswer('/first')]).toEqual([answer, undefined])
  clock.mockReturnValue(61_000)
  expect(takePageAnswer('/second')).toBeUndefined()
  clock.mockRestore()
})
