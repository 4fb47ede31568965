/*
 * Checks the window's width and its visible dots, for rows that fit and rows that slide.
 */
import { expect, test } from 'vitest'
import { dotsWidth, pageDots } from './pageDots'

// With 10 pages at 0 the window starts at -7, so the fifth dot, at 75, has 7 of 14 pixels of room
// and halves to 4.
test.each([
  { count: 3, page: 0, width: 48, places: [7, 24, 41], sizes: [14, 8, 8] },
  { count: 3, page: 0.5, width: 48, places: [7, 24, 41], sizes: [11, 11, 8] },
  { count: 10, page: 0, width: 82, places: [7, 24, 41, 58, 75], sizes: [14, 8, 8, 8, 4] },
  { count: 10, page: 5, width: 82, places: [7, 24, 41, 58, 75], sizes: [4, 8, 14, 8, 4] },
  { count: 10, page: 9, width: 82, places: [7, 24, 41, 58, 75], sizes: [4, 8, 8, 8, 14] },
])('dots of $count pages at $page', ({ count, page, width, places, sizes }) => {
  const dots = pageDots(page, count).filter(({ size }) => size > 0)
  expect(dotsWidth(count)).toBe(width)
  expect(dots.map(({ x }) => x)).toEqual(places)
  expect(dots.map(({ size }) => size)).toEqual(sizes)
})
