import { expect, test } from 'vitest'
import { openStorage } from '@/common/storage'
import { keepLastAnswer, lastAnswer } from './lastAnswers'

test('what a slow device remembers undoes nothing that the shop has said meanwhile', async () => {
  await openStorage('lastAnswers').set('home', 'before')
  const late = lastAnswer('home')
  keepLastAnswer('home', 'now')
  expect([await late, await lastAnswer('home')]).toEqual(['now', 'now'])
})
