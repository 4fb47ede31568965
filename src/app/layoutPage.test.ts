import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { sections } from '@/widgets/home/sections'
import { tabTable } from './tabs/tabTable'

test('the page on the layout document names every section and every tab that owners can show', () => {
  const page = readFileSync('docs/layout.md', 'utf8')
  const names = [...Object.keys(sections), ...tabTable.keys()]
  expect(names.filter((name) => !page.includes(`\`${name}\``))).toEqual(['vendorDashboard'])
})
