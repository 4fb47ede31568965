import { afterEach, expect, test, vi } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { AppModel } from './AppModel'
import { HomeProducts } from './HomeProducts'

afterEach(() => void vi.useRealTimers())

test('whoever comes back after an hour sees the prices of now, and without a connection those of before', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const prices = [10, 8]
  Services.install({
    async fetchProductsLayout() {
      const price = prices.shift()
      if (price === undefined) throw new ShopError('offline')
      return [new Product({ id: '1', price })]
    },
  })
  const home = new HomeProducts(new AppModel())
  const section = { category: '5' }
  const shown = home.of(section)
  await home.load(section)
  for (const [minutes, price] of [
    [59, 10],
    [2, 8],
    [61, 8],
  ] as const) {
    vi.setSystemTime(Date.now() + minutes * 60_000)
    home.renewOld()
    await vi.waitFor(() => expect(shown.isLoading).toBe(false))
    expect([shown.value?.[0]?.price, shown.error]).toEqual([price, undefined])
  }
})
