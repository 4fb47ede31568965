/*
 * A full page of 100 leads to another request; the short one ends it.
 */
import { expect, it } from 'vitest'
import { readPages } from './readPages'

it('reads a list beyond its first hundred', async () => {
  const pages = [Array(100).fill('a'), ['b']]
  expect(await readPages(async ({ page }) => pages[page - 1] ?? [])).toHaveLength(101)
})
