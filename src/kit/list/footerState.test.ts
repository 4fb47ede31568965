import { expect, test } from 'vitest'
import { footerState } from './footerState'

const list = { loading: false, ended: false, failed: false }

test.each([
  ['idle', list, false],
  ['canLoading', list, true],
  ['loading', { ...list, loading: true, failed: true }, true],
  ['failed', { ...list, failed: true }, false],
  ['canLoading', { ...list, failed: true }, true],
  ['noMore', { ...list, ended: true }, true],
])('%s', (state, now, pulled) => {
  expect(footerState(now, pulled)).toBe(state)
})
