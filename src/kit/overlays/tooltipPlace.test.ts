/*
 * Checks `tooltipPlace` on a 400 by 800 screen, in the open and at three edges.
 */
import { expect, it } from 'vitest'
import { tooltipPlace } from './tooltipPlace'

it.each<[where: string, left: number, top: number, place: [left: number, top: number]]>([
  ['in the middle of the screen', 180, 300, [160, 344]],
  ['at the lower edge', 180, 760, [160, 724]],
  ['at the left edge', 0, 300, [8, 344]],
  ['at the right edge', 360, 300, [312, 344]],
])('stands beside a swatch %s', (_, left, top, place) => {
  // At the lower edge, 780 + 24 + 32 = 836 exceeds 792, so the label goes above: 780 - 24 - 32 =
  // 724.
  const label = { width: 80, height: 32 }
  const answer = tooltipPlace({ left, top, width: 40, height: 40 }, label, { width: 400, height: 800 })
  expect([answer.left, answer.top]).toEqual(place)
})
