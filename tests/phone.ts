import type { Page } from '@playwright/test'
import { readFileSync } from 'node:fs'

/** The part of Capacitor that runs in the page of an Android phone. */
const pagePart = readFileSync(
  'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  'utf8',
)

type Options = Record<string, string>

interface Call {
  pluginId: string
  methodName: string
  callbackId: string
  options: Options
}

/** A phone, as far as the app can tell: what its plugins keep and do. */
export class Phone {
  /** Goes with the app. */
  readonly preferences = new Map<string, string>()
  /** Stays when the app is deleted, as on iPhones. */
  readonly keyChain = new Map<string, string>()
  /** What the app has asked for, such as "Browser.open". */
  readonly calls: string[] = []
  #page: Page
  #listeners = new Map<string, Call>()
  #website: Page | undefined

  constructor(page: Page) {
    this.#page = page
  }

  /** Has the app run in the page as phones run it. */
  async start(): Promise<void> {
    const methods = Object.keys(this.#answers).map((name) => name.split('.'))
    const plugins = [...new Set(methods.map(([plugin]) => plugin))].map((name) => ({
      name,
      methods: [
        { name: 'addListener' },
        { name: 'removeAllListeners', rtype: 'promise' },
        ...methods.flatMap(([plugin, method]) => (plugin === name ? { name: method, rtype: 'promise' } : [])),
      ],
    }))
    await this.#page.exposeFunction('askPhone', (call: Call) => this.#answer(call))
    await this.#page.addInitScript(`
      window.Capacitor = { PluginHeaders: ${JSON.stringify(plugins)} }
      window.androidBridge = {
        async postMessage(text) {
          const call = JSON.parse(text)
          if (call.type) return
          const data = await askPhone(call)
          if (call.methodName !== 'addListener') tellApp({ ...call, data })
        },
      }
      window.tellApp = (answer) => androidBridge.onmessage({ data: JSON.stringify({ ...answer, success: true }) })
      ${pagePart}`)
  }

  /** The page that the app shows in the phone's web view. */
  async website(): Promise<Page> {
    while (!this.#website) await this.#page.waitForTimeout(50)
    return this.#website
  }

  #answer(call: Call): unknown {
    const name = `${call.pluginId}.${call.methodName}`
    this.calls.push(name)
    if (call.methodName === 'addListener') {
      this.#listeners.set(`${call.pluginId}.${call.options['eventName']}`, call)
    }
    return this.#answers[name]?.(call.options)
  }

  async #tell(event: string, data: object) {
    const call = this.#listeners.get(event)
    if (call)
      await this.#page.evaluate((answer) => Reflect.get(window, 'tellApp')(answer), {
        ...call,
        save: true,
        data,
      })
  }

  #answers: Record<string, (options: Options) => unknown> = {
    'Preferences.get': ({ key = '' }) => ({ value: this.preferences.get(key) ?? null }),
    'Preferences.set': ({ key = '', value = '' }) => void this.preferences.set(key, value),
    'Preferences.remove': ({ key = '' }) => void this.preferences.delete(key),
    'SecureStorage.internalGetItem': ({ prefixedKey = '' }) => ({
      data: this.keyChain.get(prefixedKey) ?? null,
    }),
    'SecureStorage.internalSetItem': ({ prefixedKey = '', data = '' }) =>
      void this.keyChain.set(prefixedKey, data),
    'SecureStorage.internalRemoveItem': ({ prefixedKey = '' }) => ({
      success: this.keyChain.delete(prefixedKey),
    }),
    'SecureStorage.internalClearItemsWithPrefix': () => this.keyChain.clear(),
    'CapacitorHttp.request': async ({ url = '', data, ...request }) => {
      const body = JSON.stringify(request).includes('urlencoded') ? { form: data } : { data }
      const reply = await this.#page.request.fetch(url, { ...request, ...body } as object)
      return { status: reply.status(), headers: reply.headers(), data: await reply.json().catch(() => '') }
    },
    'CapacitorCookies.clearAllCookies': () => {},
    'Browser.open': () => {},
    'InAppBrowser.openWebView': ({ url = '' }) => this.#openWebsite(url),
    'InAppBrowser.executeScript': ({ code = '' }) => this.#website?.evaluate(code),
    'InAppBrowser.close': () => this.#website?.close(),
    'App.exitApp': () => {},
    'ScreenOrientation.lock': () => {},
    'SystemBars.setStyle': () => {},
  }

  async #openWebsite(url: string) {
    const website = await this.#page.context().newPage()
    this.#website = website
    const follow = (page: Page, id: string) => {
      page.on('framenavigated', (frame) => {
        if (frame === page.mainFrame())
          void this.#tell('InAppBrowser.urlChangeEvent', { id, url: frame.url() })
      })
      page.on('load', () => void this.#tell('InAppBrowser.browserPageLoaded', { id }))
      page.on('close', () => void this.#tell('InAppBrowser.closeEvent', { id, url: page.url() }))
    }
    follow(website, 'page')
    website.on('close', () => (this.#website = undefined))
    website.on('popup', (popup) => {
      void this.#tell('InAppBrowser.popupWindowOpened', { id: 'popup', parentId: 'page', visible: true })
      follow(popup, 'popup')
    })
    await website.exposeFunction('tellPhone', (message: object) =>
      this.#tell('InAppBrowser.messageFromWebview', message),
    )
    await website.addInitScript('window.mobileApp = { postMessage: tellPhone }')
    await website.goto(url)
    return { id: 'page' }
  }
}
