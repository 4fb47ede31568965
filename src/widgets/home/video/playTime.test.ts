import { expect, test } from 'vitest'
import { playTime } from './playTime'

test.each([
  [0, '0:00'],
  [65.9, '1:05'],
  [200, '3:20'],
  [3599, '59:59'],
  [4500, '1:15:00'],
])('%d seconds are %s', (seconds, text) => expect(playTime(seconds)).toBe(text))
