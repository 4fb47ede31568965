import { changeSettings, type SettingsChanges } from './changeSettings'

/** For unit tests: runs with other settings and puts the present ones back. */
export async function withSettings<T>(changes: SettingsChanges, run: () => T | Promise<T>): Promise<T> {
  const restore = changeSettings(changes)
  try {
    return await run()
  } finally {
    restore()
  }
}
