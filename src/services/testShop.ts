import { vi } from 'vitest'
import { serverSettings } from '@/common/config'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import { setAppConfig } from './setAppConfig'

/** For unit tests: a demo shop of its own answers all that the app asks, until `vi.unstubAllGlobals()`. */
export function openDemoShop(options: Parameters<typeof createDemoShop>[0] = {}) {
  const shop = createDemoShop(options)
  vi.stubGlobal('fetch', (address: string, init?: RequestInit) => shop.fetch(new Request(address, init)))
  setAppConfig({ ...serverSettings, type: options.marketplace ?? serverSettings.type })
  return shop
}
