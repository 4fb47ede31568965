import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { readBookingRules } from './BookingRules'

beforeAll(() => void vi.useFakeTimers({ now: new Date(2026, 1, 27, 23, 30) }))
afterAll(() => void vi.useRealTimers())

type Window = [unit: string | undefined, value: unknown]

it.each<[first: Window, last: Window, days: string | undefined]>([
  [['day', 2], ['month', 1], '2026-03-01 to 2026-03-29'],
  [['hour', 1], ['year', 1], '2026-02-28 to 2027-02-22'],
  [[undefined, 0], ['week', '3'], '2026-02-27 to 2026-03-02'],
  [['day', undefined], ['month', 1], undefined],
])('can be booked from %j to %j ahead', (first, last, days) => {
  const rules = readBookingRules({
    min_date_unit: first[0],
    min_date_value: first[1],
    max_date_unit: last[0],
    max_date_value: last[1],
  })
  expect(rules && `${rules.firstDay} to ${rules.lastDay}`).toBe(days)
})

it.each([
  [
    { duration: 60, duration_unit: 'minute', min_duration: 1, max_duration: 2 },
    [1, 2, { count: 60, unit: 'minute' }],
  ],
  [{ duration: 1, min_duration: 4, max_duration: 0 }, [4, Infinity, undefined]],
  [{}, [1, Infinity, undefined]],
])('counts a booking in blocks: %j', (durations, [least, most, block]) => {
  const rules = readBookingRules({ min_date_value: 0, max_date_value: 9, ...durations })
  expect(rules).toMatchObject({ minDuration: least, maxDuration: most, block })
})
