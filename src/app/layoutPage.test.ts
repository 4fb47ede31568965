// @vitest-environment jsdom
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { sections } from '@/widgets/home/sections'
import { settingRows } from '@/screens/settings/SettingEntry'
import { tabTable } from './tabs/tabTable'

test('the page on the layout document names every section, tab and row of the account that owners can show', () => {
  const page = readFileSync('docs/layout.md', 'utf8')
  const names = new Set([...Object.keys(sections), ...tabTable.keys(), ...Object.keys(settingRows)])
  // No marketplace has a screen for this tab.
  names.delete('vendorDashboard')
  expect([...names].filter((name) => !page.includes(`\`${name}\``))).toEqual([])
})
