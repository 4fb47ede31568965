// @vitest-environment jsdom
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { HOUR, MINUTE } from '@/common/tools/milliseconds'
import { useSaleEnd } from './useSaleEnd'

test('the price after a sale is asked for within a minute, and by a phone in the background not before it is used', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  const renew = vi.fn()
  const offers = [{}, { dateOnSaleTo: new Date(Date.now() + HOUR) }]
  function Offers() {
    useSaleEnd(offers, renew)
    return null
  }
  const root = createRoot(document.createElement('div'))
  flushSync(() => root.render(<Offers />))
  await vi.advanceTimersByTimeAsync(HOUR)
  expect(renew).not.toHaveBeenCalled()
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  await vi.advanceTimersByTimeAsync(2 * MINUTE)
  expect(renew).not.toHaveBeenCalled()
  isHidden.mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(renew).toHaveBeenCalledOnce())
  root.unmount()
  vi.useRealTimers()
})
