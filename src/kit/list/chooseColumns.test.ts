import { expect, test } from 'vitest'
import { chooseColumns } from './chooseColumns'

test.each([
  {
    case: 'an empty masonry fills row by row',
    heights: [0, 0],
    placed: 0,
    added: 5,
    columns: [0, 1, 0, 1, 0],
  },
  {
    case: 'a short column catches up first',
    heights: [900, 300],
    placed: 6,
    added: 5,
    columns: [1, 1, 1, 0, 1],
  },
  { case: 'level columns take turns', heights: [400, 400, 400], placed: 6, added: 4, columns: [0, 1, 2, 0] },
  {
    case: 'one high item counts as several',
    heights: [1000, 200, 300],
    placed: 5,
    added: 4,
    columns: [1, 2, 1, 2],
  },
])('$case', ({ heights, placed, added, columns }) => {
  expect(chooseColumns(heights, placed, added)).toEqual(columns)
})
