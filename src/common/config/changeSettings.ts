import * as settings from './settings'

type Settings = Omit<typeof settings, 'Config'>

/** Overrides, by the name of the setting. An array replaces the whole setting, an object only the keys that it has. */
export type SettingsChanges = {
  [
    Name in keyof Settings as Settings[Name] extends string ? never : Name
  ]?: Settings[Name] extends readonly unknown[] ? Settings[Name] : Partial<Settings[Name]>
}

/** Changes the settings in place, so modules that have imported them see it. Returns a way to restore them. */
export function changeSettings(changes: SettingsChanges): () => void {
  const all: Record<string, unknown> = { ...settings }
  const restores = Object.entries(changes).map(([name, change]) => {
    const setting = all[name]
    if (typeof setting !== 'object' || !setting) throw new Error(`There is no setting "${name}" to change`)
    const before = Array.isArray(setting) ? [...setting] : { ...setting }
    replace(setting, Array.isArray(setting) ? change : { ...before, ...change })
    return () => replace(setting, before)
  })
  return () => {
    for (const restore of restores.toReversed()) restore()
  }
}

function replace(setting: object, by: object): void {
  for (const key of Object.keys(setting)) Reflect.deleteProperty(setting, key)
  if (Array.isArray(setting)) setting.length = 0
  Object.assign(setting, by)
}
