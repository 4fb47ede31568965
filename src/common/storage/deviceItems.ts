import type { TextItems } from './textItems'

interface Place {
  read(name: string): Promise<string | undefined>
  write(name: string, text: string | undefined): Promise<void>
}

/**
 * One window alone writes here: it takes its writes one after the other, and remembers what became of the item, also
 * when the phone is full. What can't be read, like a secret that came from another phone, makes room for the next write.
 */
function inTurn({ read, write }: Place): TextItems {
  const texts = new Map<string, Promise<string | undefined>>()
  return {
    read: (name) => texts.get(name) ?? read(name),
    async update(name, change) {
      const before = texts.get(name) ?? read(name).catch(() => undefined)
      const changed = before.then(change)
      const written = changed.then((text) => write(name, text))
      const settled = written.catch(() => {}).then(() => changed)
      // A failed change leaves the item as it was.
      texts.set(
        name,
        settled.catch(() => before),
      )
      await written
    },
    watch() {},
  }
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
    const { SecureStorage } = await openKeyChain()
    return (await SecureStorage.getItem(name)) ?? undefined
  },
  async write(name, text) {
    const { SecureStorage } = await openKeyChain()
    await (text === undefined ? SecureStorage.removeItem(name) : SecureStorage.setItem(name, text))
  },
})

let isOwn: Promise<void> | undefined

async function openKeyChain() {
  const module = await import('@aparajita/capacitor-secure-storage')
  await (isOwn ??= emptyOldKeyChain(module.SecureStorage).catch((error) => {
    isOwn = undefined
    throw error
  }))
  // Not the plugin itself: a promise would look for a method `then` in it, and plugins throw for what they don't have.
  return module
}

/** An iPhone keeps it when the app is deleted: whoever installed it again would be signed in as the last shopper. */
async function emptyOldKeyChain(keyChain: { clear(): Promise<void> }): Promise<void> {
  const item = 'isInstalled'
  if ((await deviceItems.read(item)) !== undefined) return
  await keyChain.clear()
  await deviceItems.update(item, () => 'true')
}
