import type { Page } from '@playwright/test'
import { readFileSync } from 'node:fs'

/** The part of Capacitor that runs in the page of an Android phone. */
const pagePart = readFileSync(
  'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  'utf8',
)

interface Call {
  pluginId: string
  methodName: string
  options: Record<string, string>
}

/** What lasts on a phone from one start of the app to the next. */
export class Phone {
  /** Goes with the app. */
  preferences = new Map<string, string>()
  /** Stays when the app is deleted, as on iPhones. */
  keyChain = new Map<string, string>()
  /** What the app has asked of it, such as "Browser.open". */
  calls: string[] = []
}

/** Runs the app in the page as phones do: its plugins ask `phone`. */
export async function putIntoPhone(page: Page, phone: Phone): Promise<void> {
  const { preferences, keyChain, calls } = phone
  const answers: Record<string, (options: Call['options']) => unknown> = {
    'Preferences.get': ({ key = '' }) => ({ value: preferences.get(key) ?? null }),
    'Preferences.set': ({ key = '', value = '' }) => void preferences.set(key, value),
    'Preferences.remove': ({ key = '' }) => void preferences.delete(key),
    'SecureStorage.internalGetItem': ({ prefixedKey = '' }) => ({ data: keyChain.get(prefixedKey) ?? null }),
    'SecureStorage.internalSetItem': ({ prefixedKey = '', data = '' }) =>
      void keyChain.set(prefixedKey, data),
    'SecureStorage.internalRemoveItem': ({ prefixedKey = '' }) => ({ success: keyChain.delete(prefixedKey) }),
    'SecureStorage.internalClearItemsWithPrefix': () => keyChain.clear(),
    async 'CapacitorHttp.request'({ url = '', ...request }) {
      const reply = await page.request.fetch(url, request as object)
      return { status: reply.status(), headers: reply.headers(), data: await reply.json().catch(() => '') }
    },
    'CapacitorCookies.clearAllCookies': () => {},
    'Browser.open': () => {},
    'App.exitApp': () => {},
    'ScreenOrientation.lock': () => {},
    'SystemBars.setStyle': () => {},
  }
  await page.exposeFunction('askPhone', async ({ pluginId, methodName, options }: Call) => {
    const name = `${pluginId}.${methodName}`
    calls.push(name)
    return answers[name]?.(options)
  })
  const methods = Object.keys(answers).map((name) => name.split('.'))
  const plugins = [...new Set(methods.map(([plugin]) => plugin))].map((name) => ({
    name,
    methods: [
      { name: 'addListener' },
      ...methods
        .filter(([plugin]) => plugin === name)
        .map(([, method]) => ({ name: method, rtype: 'promise' })),
    ],
  }))
  await page.addInitScript(`
    window.Capacitor = { PluginHeaders: ${JSON.stringify(plugins)} }
    window.androidBridge = {
      async postMessage(text) {
        const call = JSON.parse(text)
        if (call.type || call.methodName === 'addListener') return
        const data = await askPhone(call)
        androidBridge.onmessage({ data: JSON.stringify({ ...call, success: true, data }) })
      },
    }
    ${pagePart}`)
}
