import { expect, test, vi } from 'vitest'
import { serverSettings } from '@/common/config'
import { platform } from '@/common/platform'
import { openWebPage } from './openWebPage'

const { opened, tell } = vi.hoisted(() => {
  const opened = { by: '' }
  return { opened, tell: (way: string) => async () => void (opened.by = way) }
})
vi.mock('./openShopPage', () => ({ openShopPage: tell('the app') }))
vi.mock('@capacitor/browser', () => ({ Browser: { open: tell("the phone's browser") } }))
vi.mock('@/kit/launch', () => ({ launch: tell('the system') }))

test.each([
  [true, new URL('about-us', serverSettings.url).href, 'the app'],
  [true, 'https://partner.example/shoe', "the phone's browser"],
  [true, `https://partner.example/?back=${serverSettings.url}`, "the phone's browser"],
  [true, 'tel:+15550100', 'the system'],
  [false, new URL('about-us', serverSettings.url).href, 'the system'],
])('in the phone app: %s, %s opens in %s', async (isDevice, address, way) => {
  platform.isDevice = isDevice
  await openWebPage(address)
  expect(opened.by).toBe(way)
})
