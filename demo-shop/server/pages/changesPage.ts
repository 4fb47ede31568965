/*
 * Builds the form where a person changes the app's layout and settings, and turns the posted form
 * back into just the differences. One naming rule joins both ways: a field's name is its path with
 * dots, so valueAt finds what to show and setAt rebuilds the nested object from the same name.
 * Changes already held by the shop win over the usual settings when the form is filled.
 */
import { record, text, type Json } from '../../../server/http/read.ts'
import { assortments } from '../../content/assortments.ts'
import { wholeLayouts } from '../../content/layout/wholeLayouts.ts'
import { escapeHtml } from '../html.ts'
import type { Shop } from '../Shop.ts'
import { sitePage } from './sitePage.ts'

/** The app's settings by the names of their groups, as they stand without changes. */
export type Settings = Readonly<Json>

/** Fields are named by their way through the changes. */
const layoutChoices = {
  'layout.TabBar.category.categoryLayout': [
    'Categories',
    'card column subCategories sideMenu sideMenuWithSub animation grid',
  ],
  'layout.Setting.ProductDetail': ['Product page', 'simpleType halfSizeImageType fullSizeImageType'],
  'layout.Setting.ProductListLayout': ['Product lists', 'list columns card horizontal listTile'],
} as const

/**
 * The empty value stands for the usual state, so readForm leaves it out of the changes.
 */
const pluginChoices = [
  ['', 'Installed'],
  ['missing', 'Missing: the website sells'],
] as const

/** Where a person chooses how the app shows. */
export function changesPage(shop: Shop, settings: Settings): string {
  const changes = { ...shop.changes }
  const named = (table: Readonly<Record<string, { title: string }>>) =>
    Object.entries(table).map(([name, { title }]) => [name, title] as const)
  const choices = Object.entries(layoutChoices).map(([name, [label, words]]) => {
    const options = words.split(' ').map((word) => [word, word] as const)
    return select(label, name, [['', 'As in the layout'], ...options], text(valueAt(changes, name)))
  })
  const groups = Object.entries(settings).map(([group, usual]) => {
    const fields = Object.entries(record(usual)).map(([key, value]) => {
      const name = `settings.${group}.${key}`
      return field(key, name, valueAt(changes, name) ?? value)
    })
    // A group that already holds a change starts unfolded, so that the change is in sight.
    const isOpen = group in changes.settings
    return fields.some(Boolean)
      ? `<details class="card"${isOpen ? ' open' : ''}><summary>${group}</summary>${fields.join('')}</details>`
      : ''
  })
  return sitePage(
    shop,
    'How the app shows',
    `<h1>How the app shows</h1><p>Only in this browser, which gets a shop of its own.</p>
<form method="post" action="/demo-shop" class="changes">
<div class="card">${select('Goods', 'assortment', named(assortments), changes.assortment)}${select('Layout', 'document', named(wholeLayouts), changes.document)}${select('Companion plugin', 'plugin', pluginChoices, changes.plugin ? '' : 'missing')}${choices.join('')}</div>
<h2>Settings</h2>${groups.join('')}
<button class="first">Open the app</button></form>
<form method="post" action="/demo-shop" class="two"><button>Back to the usual</button></form>`,
  )
}

/** The changes that the page sends: what isn't as usual. */
export function readForm(form: URLSearchParams, settings: Settings): Json {
  const changes: Json = {}
  // A switch that is off sends its first value alone.
  for (const [name, sent] of new Map(form)) {
    // Only names under settings can have a usual value here. For others, such as assortment, it is
    // undefined.
    const usual = valueAt({ settings }, name)
    // A form sends text alone, so each value takes the type of its usual one before they are
    // compared. Otherwise '5' would differ from an unchanged 5 and be kept as a change.
    const value =
      typeof usual === 'boolean' ? sent === 'true' : typeof usual === 'number' ? Number(sent) : sent
    if (value !== (usual ?? '')) setAt(changes, name, value)
  }
  return changes
}

/**
 * Keys are split at dots, so a key that holds a dot itself can't be reached.
 */
function valueAt(from: unknown, name: string): unknown {
  return name.split('.').reduce<unknown>((value, key) => record(value)[key], from)
}

function setAt(into: Json, name: string, value: unknown): void {
  const keys = name.split('.')
  const last = keys.pop() ?? ''
  // Each step is written back into its parent, so fields of one group gather in the same branch.
  // For 'settings.a.b' this walks through settings and a, and b is set last.
  const place = keys.reduce<Json>((at, key) => (at[key] = record(at[key])) as Json, into)
  place[last] = value
}

function select(
  label: string,
  name: string,
  options: readonly (readonly [string, string])[],
  chosen: string,
) {
  // When no option equals the chosen value, the browser shows the first one, which is why the
  // usual choice leads each list.
  const rows = options.map(
    ([value, title]) =>
      `<option value="${value}"${value === chosen ? ' selected' : ''}>${escapeHtml(title)}</option>`,
  )
  return `<label>${label}<select name="${name}">${rows.join('')}</select></label>`
}

/** Lists and tables are for tests alone. */
function field(label: string, name: string, value: unknown): string {
  const input = (attributes: string) => `<label>${label}<input name="${name}" ${attributes}></label>`
  if (typeof value === 'boolean') {
    // Browsers leave out an unticked checkbox, so the hidden field sends 'false' for it. It must
    // come first: when ticked, both are sent and the Map in readForm keeps the last.
    return `<input type="hidden" name="${name}" value="false">${input(`type="checkbox" value="true"${value ? ' checked' : ''}`)}`
  }
  if (typeof value === 'number') return input(`type="number" step="any" value="${value}"`)
  return typeof value === 'string' ? input(`value="${escapeHtml(value)}"`) : ''
}
