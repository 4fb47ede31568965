/*
 * Runs `countdownParts` past a day, below one second and at or under zero, where there is nothing
 * left to show.
 */
import { expect, test } from 'vitest'
import { HOUR } from '@/common/tools/milliseconds'
import { countdownParts } from './countdownParts'

const second = 1000

test.each([
  [HOUR - second, [0, 59, 59]],
  [25 * HOUR, [25, 0, 0]],
  [50 * HOUR + 187 * second, [50, 3, 7]],
  [1, [0, 0, 0]],
  [0, undefined],
  [-second, undefined],
])('%d ms', (time, parts) => {
  expect(countdownParts(time)).toEqual(parts)
})
