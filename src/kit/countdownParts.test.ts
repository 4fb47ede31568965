import { expect, test } from 'vitest'
import { countdownParts } from './countdownParts'

const second = 1000
const hour = 3600 * second

test.each([
  [hour - second, [0, 59, 59]],
  [25 * hour, [25, 0, 0]],
  [50 * hour + 187 * second, [50, 3, 7]],
  [1, [0, 0, 0]],
  [0, undefined],
  [-second, undefined],
])('%d ms', (time, parts) => {
  expect(countdownParts(time)).toEqual(parts)
})
