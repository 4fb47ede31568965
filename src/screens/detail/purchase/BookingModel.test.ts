/*
 * Checks that a late answer to an earlier choice can't replace the price of the latest one. The
 * stubbed service leaves each request for a cost open until the test answers it by its day and
 * duration.
 */
import { expect, it } from 'vitest'
import { Services } from '@/services/Services'
import { BookingModel } from './BookingModel'

it('shows the price of the latest choice, whichever answer comes last', async () => {
  const answers: Record<string, (price: string) => void> = {}
  Services.install({
    getBookingRules: async () => ({
      firstDay: '2026-03-05',
      lastDay: '2026-04-05',
      minDuration: 2,
      maxDuration: 5,
    }),
    getBookingCost: (_, { day, duration }) =>
      new Promise((resolve) => (answers[`${day} ${duration}`] = resolve)),
  })
  const model = new BookingModel({ id: '1' })
  void model.load()
  await expect.poll(() => Object.keys(answers)).toEqual(['2026-03-05 2'])
  model.choose({ duration: 3 })
  model.choose({ day: '2026-03-09' })
  // The request must have gone out during `choose` itself, or there would be no answer to call
  // yet.
  answers['2026-03-09 3']!('90')
  await expect.poll(() => model.cost.value).toBe('90')
  answers['2026-03-05 3']!('60')
  answers['2026-03-05 2']!('40')
  await Promise.resolve()
  expect([model.cost.value, model.cost.isLoading]).toEqual(['90', false])
})
