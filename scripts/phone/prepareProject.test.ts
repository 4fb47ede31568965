// @vitest-environment jsdom
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { editFile } from './editFile.ts'
import { prepareAndroid } from './prepareAndroid.ts'
import { prepareIos } from './prepareIos.ts'
import { preparePage } from './preparePage.ts'

const name = `Tom & Ann's "$&" <3`
const shop = { env: { VITE_SHOP_NAME: name }, id: 'com.example.shop', name }
const withMaps = {
  ...shop,
  env: { ...shop.env, VITE_MAP_TILES_URL: 'https://tiles.example/{z}/{x}/{y}.png' },
}

let project: string
const fileOf = (name: string) => join(project, name)
const read = (name: string) => readFileSync(fileOf(name), 'utf8')

function readXml(name: string): Document {
  const document = new DOMParser().parseFromString(read(name), 'text/xml')
  expect(document.querySelector('parsererror')?.textContent).toBeUndefined()
  return document
}

/** Makes a project as Capacitor does. */
function extract(template: string) {
  execFileSync('tar', ['-xzf', `node_modules/@capacitor/cli/assets/${template}.tar.gz`, '-C', project])
}

beforeEach(() => void (project = mkdtempSync(join(tmpdir(), 'phone-'))))
afterEach(() => rmSync(project, { recursive: true }))

test('an Android project gets what the app needs, and keeps what somebody has changed', async () => {
  extract('android-template')
  const manifest = 'app/src/main/AndroidManifest.xml'
  mkdirSync(fileOf('app/src/main/assets/public'), { recursive: true })
  writeFileSync(fileOf('app/src/main/assets/capacitor.config.json'), '{ "appId": "" }')
  await prepareAndroid(project, shop)
  expect(read(manifest)).not.toContain('LOCATION')

  editFile(fileOf(manifest), [[/ tools:node="remove"/, '']])
  await prepareAndroid(project, withMaps)
  const first = read(manifest)
  await prepareAndroid(project, withMaps)
  expect(read(manifest)).toBe(first)

  const [activity, application] = ['activity', 'application'].map((tag) =>
    readXml(manifest).querySelector(tag),
  )
  expect(application?.getAttribute('android:allowBackup')).toBe('false')
  expect(activity?.getAttribute('android:taskAffinity')).toBe('')
  const permissions = [...readXml(manifest).querySelectorAll('uses-permission')].map((permission) =>
    permission.getAttribute('android:name')?.replace('android.permission.', ''),
  )
  expect(permissions).toEqual([
    'INTERNET',
    'CAMERA',
    'ACCESS_NETWORK_STATE',
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
  ])
  expect(first).not.toContain('tools:node')

  const label = readXml('app/src/main/res/values/strings.xml').querySelector('[name="app_name"]')
  expect(label?.textContent).toBe(String.raw`Tom & Ann\'s \"$&\" <3`)
  expect(read('app/build.gradle')).toContain('applicationId "com.example.shop"')
  expect(JSON.parse(read('app/src/main/assets/capacitor.config.json'))).toEqual({
    appId: '',
    server: { errorPath: 'old-browser.html' },
  })
})

test('an iPhone project gets what the app needs, and keeps what somebody has changed', async () => {
  extract('ios-spm-template')
  await prepareIos(project, shop)
  const info = 'App/App/Info.plist'
  const valueOf = (key: string) =>
    [...readXml(info).querySelectorAll('key')].find(({ textContent }) => textContent === key)
      ?.nextElementSibling?.textContent
  expect(valueOf('CFBundleDisplayName')).toBe(name)
  expect(valueOf('NSLocationWhenInUseUsageDescription')).toBeUndefined()

  editFile(fileOf(info), [[/Takes the pictures[^<]*/, 'For reviews.']])
  await prepareIos(project, { ...withMaps, id: 'com.example.new' })
  expect(valueOf('NSCameraUsageDescription')).toBe('For reviews.')
  expect(valueOf('NSLocationWhenInUseUsageDescription')).toBeTruthy()

  const xcode = read('App/App.xcodeproj/project.pbxproj')
  expect(xcode.match(/PRODUCT_BUNDLE_IDENTIFIER = .*/g)).toEqual(
    Array(2).fill('PRODUCT_BUNDLE_IDENTIFIER = com.example.new;'),
  )
  // An id that stands twice, or a file that isn't named in all four places, breaks the project.
  const ids = [...xcode.matchAll(/^\t\t([\dA-F]{24}) .* = \{/gm)].map(([, id]) => id)
  expect(new Set(ids).size).toBe(ids.length)
  for (const file of ['AppViewController.swift', 'PrivacyInfo.xcprivacy']) {
    expect(xcode.split('\n').filter((line) => line.includes(file))).toHaveLength(4)
  }
  // Both ways to open the app lead through the view that guards the bridge.
  expect(read('App/App/SceneDelegate.swift') + read('App/App/Base.lproj/Main.storyboard')).not.toContain(
    'CAPBridge',
  )
})

test('the page finds its files also where the build is for a folder of the shop', () => {
  mkdirSync(fileOf('code'))
  const files = {
    'index.html': '<meta charset="utf-8" /><base href="/app/" /><script type="module" async>ask()</script>',
    'code/a.js': '1',
    'cordova.js': '',
    'old-browser.html': '',
  }
  for (const [name, content] of Object.entries(files)) writeFileSync(fileOf(name), content)
  preparePage(project, 'android', {})
  expect([read('app/code/a.js'), read('cordova.js'), read('old-browser.html')]).toEqual(['1', '', ''])
  expect(read('index.html')).toContain('script-src https://localhost/app/code/')
  expect(read('index.html')).not.toContain('ask()')
})
