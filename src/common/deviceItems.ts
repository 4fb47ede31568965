import { printLog } from './log'
import type { TextItems } from './textItems'

interface Place {
  read(name: string): Promise<string | undefined>
  write(name: string, text: string | undefined): Promise<void>
}

/**
 * One window alone writes here: it remembers what it knows and takes its writes one after the other. What can't be
 * read, like a secret that came from another phone, makes room for the next write.
 */
function inTurn({ read, write }: Place): TextItems {
  const texts = new Map<string, Promise<string | undefined>>()
  const known = (name: string) => {
    const text = texts.get(name) ?? read(name).catch(unread)
    texts.set(name, text)
    return text
  }
  return {
    read: known,
    async update(name, change) {
      const before = known(name)
      const after = before.then(async (text) => {
        const changed = change(text)
        await write(name, changed)
        return changed
      })
      // A change that fails leaves the item as it was.
      texts.set(
        name,
        after.catch(() => before),
      )
      await after
    },
    watch() {},
  }
}

function unread(error: unknown): undefined {
  printLog(`[storage] not read: ${String(error)}`)
}

export const deviceItems = inTurn({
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
})

/** The phone's key chain. */
export const protectedItems = inTurn({
  async read(name) {
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
    return (await SecureStorage.getItem(name)) ?? undefined
  },
  async write(name, text) {
    const { SecureStorage } = await import('@aparajita/capacitor-secure-storage')
    await (text === undefined ? SecureStorage.removeItem(name) : SecureStorage.setItem(name, text))
  },
})
