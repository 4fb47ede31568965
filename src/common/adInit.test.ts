import { beforeEach, expect, test, vi } from 'vitest'
import { adInit } from './adInit'
import { withSettings } from './config/withSettings'
import { platform } from './platform'

const { calls, plugin } = vi.hoisted(() => {
  const calls: unknown[] = []
  const call = (name: string) => async (options?: unknown) =>
    void calls.push(options ? [name, options] : name)
  return { calls, plugin: new Proxy({}, { get: (_, name) => call(String(name)) }) }
})

vi.mock('@capacitor/core', () => ({ registerPlugin: () => plugin }))

beforeEach(() => {
  vi.useFakeTimers()
  calls.length = 0
  platform.isDevice = true
  return () => {
    vi.useRealTimers()
    platform.isDevice = false
  }
})

/** What is asked of the network while a screen is open for so many seconds. */
async function open(settings: object, seconds: number, screen = { wasCovered: false }) {
  await withSettings(
    { adSettings: { androidUnitBanner: 'b', androidUnitInterstitial: 'i', ...settings } },
    async () => {
      const close = adInit(screen)
      await vi.advanceTimersByTimeAsync(seconds * 1000)
      close()
      await vi.advanceTimersByTimeAsync(20_000)
    },
  )
  return calls.flatMap((call) => (Array.isArray(call) ? call[0] : call))
}

test('a screen shows the kind of advertising that the shop wants, and only while it is open', async () => {
  expect(await open({ enable: false }, 60)).toEqual([])
  expect(await open({ enable: true }, 1)).toEqual(['initialize', 'addListener', 'showBanner', 'removeBanner'])
  calls.length = 0
  expect(await open({ enable: true, type: 'googleInterstitial' }, 1)).toEqual(['prepareInterstitial'])
  expect(calls).toEqual([['prepareInterstitial', { adId: 'i' }]])
  const screen = { wasCovered: false }
  expect(await open({ enable: true, type: 'googleInterstitial' }, 11, screen)).toContain('showInterstitial')
  calls.length = 0
  expect(await open({ enable: true, type: 'googleInterstitial' }, 11, screen)).toEqual([])
})
