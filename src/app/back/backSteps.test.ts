import { expect, test } from 'vitest'
import { backSteps, type Place } from './backSteps'

test.each<[string, Place, string]>([
  ['nothing but the tabs', { overlays: 0, pages: 0, tab: { index: 0, pages: 0 } }, 'ask'],
  ['another tab', { overlays: 0, pages: 0, tab: { index: 2, pages: 0 } }, 'firstTab ask'],
  ['pages in a tab', { overlays: 0, pages: 0, tab: { index: 1, pages: 2 } }, 'tabPage tabPage firstTab ask'],
  [
    'a sheet on a page above a tab',
    { overlays: 1, pages: 1, tab: { index: 0, pages: 1 } },
    'overlay page tabPage ask',
  ],
  ['sign-in before the tabs', { overlays: 0, pages: 1 }, 'page leave'],
])('back from %s', (_, place, steps) => {
  expect(backSteps(place).join(' ')).toBe(steps)
})
