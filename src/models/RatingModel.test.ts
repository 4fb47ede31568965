import { afterEach, expect, test, vi } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { DAY } from '@/common/tools/milliseconds'
import { RatingModel } from './RatingModel'

const settings = { appRatingSettings: { android: 'com.example.shop' } }

afterEach(() => void vi.useRealTimers())

/** Whether the app asks after so many more starts and days. */
async function asks(starts: number, days: number) {
  const rating = new RatingModel()
  for (let start = 0; start < starts; start++) await rating.countStart()
  vi.setSystemTime(Date.now() + days * DAY)
  await rating.askInTime()
  return rating.isAsking
}

test('the app asks for a rating after 10 starts and 7 days, again after a "later", never after an answer', () =>
  withSettings(settings, async () => {
    vi.useFakeTimers({ toFake: ['Date'] })
    expect(await asks(9, 8)).toBe(false)
    expect(await asks(1, 0)).toBe(true)
    await new RatingModel().answer('later')
    expect(await asks(10, 6)).toBe(false)
    expect(await asks(0, 1)).toBe(true)
    await new RatingModel().answer('rate')
    expect(await asks(20, 20)).toBe(false)
  }))
