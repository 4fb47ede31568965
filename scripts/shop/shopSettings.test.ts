import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { layoutDocument } from '../../demo-shop/content/layout/layoutDocument'
import { wholeLayouts } from '../../demo-shop/content/layout/wholeLayouts'
import { findUnknownKeys } from './layoutKeys'
import { mistakesOfLayout } from './mistakesOfLayout'
import { shopSettings } from './shopSettings'

const own = `VITE_SHOP_URL=https://shop.example.com
VITE_CONSUMER_KEY=ck_own
VITE_CONSUMER_SECRET=cs_own
VITE_SHOP_TYPE=woo
VITE_CURRENCY=EUR
VITE_CONFIG_URL=lib/config/config_en.json
`
let folder = ''

/** A folder of the app with these settings of its owner. */
function write(settings: string, layout = '{ "Setting": {}, "TabBar": [{}] }') {
  writeFileSync(join(folder, '.env.local'), settings)
  for (const name of ['config/config_en', 'home'])
    writeFileSync(join(folder, `public/lib/${name}.json`), layout)
}

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'storefront-'))
  mkdirSync(join(folder, 'public/lib/config'), { recursive: true })
  writeFileSync(join(folder, '.env.test'), 'VITE_CONSUMER_KEY=ck_demo\n')
  for (const name of Object.keys(process.env)) if (name.startsWith('VITE_')) vi.stubEnv(name, undefined)
})
afterEach(() => {
  rmSync(folder, { recursive: true })
  vi.unstubAllEnvs()
})

test("tests never see the owner's shop; the app does as soon as it is named", () => {
  write(own)
  expect(shopSettings('production', folder)).toEqual({ envDir: folder, base: '/' })
  expect(shopSettings('test', folder)).toEqual({ envDir: false })
  expect(process.env).toMatchObject({ VITE_CONSUMER_KEY: 'ck_demo' })
  expect(process.env['VITE_SHOP_URL']).toBeUndefined()
})

test.each(['app', '/app', '/app/'])('the app can lie in a folder of its address: %s', (name) => {
  write(`${own}VITE_APP_FOLDER=${name}`)
  expect(shopSettings('production', folder)).toMatchObject({ base: '/app/' })
})

test.each([
  ['without "https://"', own.replace('https://', ''), 'VITE_SHOP_URL is "shop.example.com"'],
  ['with a blank in its address', own.replace('shop.', 'shop .'), 'there is a blank'],
  ['with a misspelt setting', `${own}VITE_LOGOS=a.png`, 'VITE_LOGOS in .env.local is no setting'],
  ['whose colour is a comment', `${own}VITE_MAIN_COLOR=#8E2F5C`, '"#" begins a comment'],
  ['whose logo is missing', `${own}VITE_LOGO=logo.png`, 'VITE_LOGO is "logo.png", and there is no such file'],
  ['in an unknown language', `${own}VITE_LANGUAGE=english`, 'The app speaks ar, de, en'],
  ['in an unknown country', `${own}VITE_COUNTRY=Germany`, 'VITE_COUNTRY is "Germany"'],
  ['whose setting lacks its first part', `${own}SHOP_LOGO=a.png`, 'SHOP_LOGO in .env.local is no setting'],
  ['with a colon', 'VITE_SHOP_URL: https://shop.example.com', 'VITE_SHOP_URL in .env.local needs a "="'],
  ['with the address of its privacy page', `${own}VITE_PRIVACY_PAGE=/privacy`, 'it must be a number'],
  ['with the secret of its gateway', `${own}VITE_STRIPE_PUBLISHABLE_KEY=sk_1`, 'must begin with "pk_"'],
  ['with the other secret', `${own}VITE_RAZORPAY_KEY_ID=Xy12`, 'must begin with "rzp_"'],
  ['with an address for a number', `${own}VITE_APP_STORE_ID=id123`, 'VITE_APP_STORE_ID is "id123"'],
  ['over plain http', own.replace('https', 'http'), 'plain http'],
  ['whose key has no secret', own.replace('cs_own', ''), 'VITE_CONSUMER_SECRET is missing'],
  ['of an unknown kind', own.replace('woo', 'shopware'), 'VITE_SHOP_TYPE is "shopware"'],
  ['with an unknown currency', own.replace('EUR', '€'), 'VITE_CURRENCY is "€"'],
  ['whose price shows no zero', `${own}VITE_PRICE_FORMAT=9.99 €`, 'VITE_PRICE_FORMAT is "9.99 €"'],
  ['whose layout is missing', own.replace('config_en', 'config'), 'there is no such file'],
  ['whose layout never shows', own.replace('config/config_en', 'home'), 'lib/home.json", but the app shows'],
])('a shop %s stops the build with a sentence', (_, settings, sentence) => {
  write(settings)
  expect(() => shopSettings('production', folder)).toThrow(sentence)
})

test.each(['env.local', '.env.local.txt'])(
  'nor does the demo shop take the place of settings in %s',
  (name) => {
    writeFileSync(join(folder, name), own)
    expect(() => shopSettings('production', folder)).toThrow('Call that file ".env.local"')
    expect(shopSettings('test', folder)).toEqual({ envDir: false })
  },
)

test.each([
  ['{ "Setting": {}, }', 'config_en.json is no JSON'],
  ['{ "Setting": {}, "TabBar": [] }', 'config_en.json needs "Setting" and "TabBar"'],
  [
    '{ "Setting": {}, "TabBar": [{ "icon": "https://a.b/c.png" }, { "icon": "/a.png" }, { "icon": "shop/a.png" }] }',
    'config_en.json is "shop/a.png", and there is no such file in public/',
  ],
  ['{ "Setting": { "MainColor": "purple" }, "TabBar": [{}] }', '"MainColor" in '],
  ['{ "Setting": {}, "TabBar": [{}], "HorizonLayout": [{ "items": [{ "colors": ["red"] }] }] }', 'is "red"'],
  ['{ "Setting": { "ProductDetail": "simple" }, "TabBar": [{}] }', 'no ProductDetail is called "simple"'],
  ['{ "Setting": {}, "TabBar": [{ "layout": "categories" }] }', 'no tab is called "categories"'],
  ['{ "Setting": {}, "TabBar": [{ "icon": "house" }] }', 'no icon is called "house"'],
  ['{ "Setting": {}, "TabBar": [{ "settings": ["orders"] }] }', 'no row of the account is called "orders"'],
  ['{ "Setting": {}, "TabBar": [{}], "HorizonLayout": [{ "layout": "blogs" }] }', 'is called "blogs"'],
  ['{ "Setting": {}, "TabBar": [{}], "Drawer": { "items": [{ "type": "tabs" }] } }', 'is called "tabs"'],
])('so does the layout %s', (layout, sentence) => {
  write(own, layout)
  expect(() => shopSettings('production', folder)).toThrow(sentence)
})

test.each(Object.entries(wholeLayouts))('but none of the layouts to begin with: %s', (_, layout) => {
  const origin = 'https://shop.example.com'
  const whole = layout.write(layoutDocument(origin, 'de'), origin)
  write(own, JSON.stringify(whole))
  const mistakes = mistakesOfLayout(join(folder, 'public/lib/config/config_en.json'), 'public')
  expect([...mistakes.filter(Boolean), ...findUnknownKeys(whole)]).toEqual([])
})

test('unknown keys of a layout are found wherever they stand, but not in the products that a shop has put there', () => {
  const sections = [{ layuot: 'card', data: [{ sku: '1' }] }, { layuot: 'list' }]
  expect(findUnknownKeys({ Setting: {}, HorizontalLayout: sections })).toEqual(['HorizontalLayout', 'layuot'])
})

test('plain http is good enough for a shop on this computer', () => {
  write(own.replace('https://shop.example.com', 'http://localhost:8080'))
  expect(shopSettings('production', folder)).toEqual({ envDir: folder, base: '/' })
})

test.each([
  ['the demo shop', 'ck_demo', true],
  ['any other shop', 'ck_own', false],
])('an app for %s lets a visitor change its settings: %s %s', async (_, key, isOpen) => {
  const built = await build({
    configFile: false,
    envDir: false,
    logLevel: 'silent',
    define: { 'import.meta.env.VITE_CONSUMER_KEY': JSON.stringify(key) },
    build: { write: false, lib: { entry: 'src/common/config/index.ts', formats: ['es'] } },
  })
  const code = JSON.stringify(built)
  expect(code).toContain('advancedSettings')
  expect(code.includes('demoShopChanges')).toBe(isOpen)
})
