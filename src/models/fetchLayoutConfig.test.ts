import { afterEach, expect, test, vi } from 'vitest'
import { openStorage } from '@/common/storage'
import { fetchLayoutConfig } from './fetchLayoutConfig'

/** A web of these files. One that is `undefined` can't be reached. */
function serve(files: Record<string, unknown>) {
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname } = new URL(address, 'http://app.test')
    if (!(pathname in files)) return new Response('<html>', { status: 404 })
    if (files[pathname] === undefined) throw new TypeError('Failed to fetch')
    return new Response(JSON.stringify(files[pathname]))
  })
}

afterEach(() => vi.unstubAllGlobals())

const layout = (name: string) => ({ Setting: { ProductListLayout: name }, TabBar: [{}] })
const remote = 'http://shop.test/files/config_en.json'
const ofApp = 'lib/config/config_en.json'

test.each([
  [
    'of the language',
    remote,
    { '/files/config_fr.json': layout('fr'), '/files/config_en.json': layout('en') },
    'fr',
  ],
  ['of the default language', remote, { '/files/config_en.json': layout('en') }, 'en'],
  [
    'that can be shown',
    remote,
    { '/files/config_fr.json': { Setting: {}, TabBar: ['home'] }, '/files/config_en.json': layout('en') },
    'en',
  ],
  ['of all languages', 'http://shop.test/layout', { '/layout': layout('all') }, 'all'],
  ['of the app, in the language', ofApp, { '/lib/config/config_fr.json': layout('fr') }, 'fr'],
  ['of the app', ofApp, { '/lib/config/config_en.json': layout('en') }, 'en'],
])('takes the document %s', async (_, location, files, name) => {
  serve(files)
  expect((await fetchLayoutConfig('fr', location)).Setting.ProductListLayout).toBe(name)
})

test.each([
  ['goes before all', layout('built'), 'built'],
  ['is passed over when there is nothing to show in it', { TabBar: [] }, 'fr'],
])('a copy that a layout builder left %s', async (_, copy, name) => {
  serve({ '/files/config_fr.json': layout('fr') })
  await openStorage('builder.json').set('config', copy)
  expect((await fetchLayoutConfig('fr', remote)).Setting.ProductListLayout).toBe(name)
  await openStorage('builder.json').remove('config')
})

test.each([
  [
    'no connection',
    { '/files/config_fr.json': undefined, '/files/config_en.json': layout('en') },
    'offline',
    0,
  ],
  ['no document anywhere, which the owner is told', {}, 'broken', 1],
])('fails with %s', async (_, files, kind, mistakes) => {
  const tell = vi.spyOn(console, 'error').mockImplementation(() => {})
  serve(files)
  await expect(fetchLayoutConfig('fr', remote)).rejects.toMatchObject({ kind })
  expect(tell).toHaveBeenCalledTimes(mistakes)
})
