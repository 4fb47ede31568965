import * as config from './'

const maps = { ...config }
type Config = typeof maps
type Changes = { [Name in keyof Config]?: Config[Name] extends object ? Partial<Config[Name]> : never }

/** For tests: runs with other settings and puts the present ones back. */
export async function withSettings<T>(changes: Changes, run: () => T | Promise<T>): Promise<T> {
  const restores = Object.entries(changes).map(([name, change]) => {
    const map = maps[name as keyof Config] as object
    const before = { ...map }
    Object.assign(map, change)
    return () => {
      for (const key of Object.keys(map)) Reflect.deleteProperty(map, key)
      Object.assign(map, before)
    }
  })
  try {
    return await run()
  } finally {
    for (const restore of restores) restore()
  }
}
