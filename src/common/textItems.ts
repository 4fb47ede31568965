import { platform } from './platform'

/** Where texts are kept by name. Writing `undefined` removes the item. */
interface TextItems {
  read(name: string): Promise<string | undefined>
  write(name: string, text: string | undefined): Promise<void>
}

/** What the browser refuses to keep (a full storage, a private window) lives as long as the page. */
const refused = new Map<string, string | undefined>()

const browserItems: TextItems = {
  async read(name) {
    if (refused.has(name)) return refused.get(name)
    try {
      return localStorage.getItem(name) ?? undefined
    } catch {
      return undefined
    }
  },
  async write(name, text) {
    try {
      if (text === undefined) localStorage.removeItem(name)
      else localStorage.setItem(name, text)
      refused.delete(name)
    } catch {
      refused.set(name, text)
    }
  },
}

const deviceItems: TextItems = {
  async read(name) {
    const { Preferences } = await import('@capacitor/preferences')
    return (await Preferences.get({ key: name })).value ?? undefined
  },
  async write(name, text) {
    const { Preferences } = await import('@capacitor/preferences')
    await (text === undefined
      ? Preferences.remove({ key: name })
      : Preferences.set({ key: name, value: text }))
  },
}

/** The phone's key chain. */
const protectedItems: TextItems = {
  async read(name) {
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
    return (await SecureStorage.getItem(name)) ?? undefined
  },
  async write(name, text) {
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
    await (text === undefined ? SecureStorage.removeItem(name) : SecureStorage.setItem(name, text))
  },
}

/** Spares the way to the device for what was read or written before: nobody else writes there. */
function remembered(items: TextItems): TextItems {
  const memory = new Map<string, string | undefined>()
  return {
    async read(name) {
      if (!memory.has(name)) memory.set(name, await items.read(name))
      return memory.get(name)
    },
    async write(name, text) {
      await items.write(name, text)
      memory.set(name, text)
    },
  }
}

const onDevice = { plain: remembered(deviceItems), protected: remembered(protectedItems) }

/** The place of an item. What is secret goes into the key chain where there is one. */
export function textItems(secret: boolean): TextItems {
  if (!platform.isDevice) return browserItems
  return secret ? onDevice.protected : onDevice.plain
}
