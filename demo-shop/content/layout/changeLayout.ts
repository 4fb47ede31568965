type Json = Record<string, unknown>

/**
 * A layout document with some things changed. An object changes the keys it names, `null` removes one, and anything
 * else takes the old value's place. Tabs and sections go by their kinds:
 * `{ TabBar: { category: { categoryLayout: 'column' }, search: null } }`. A new list of `HorizonLayout` is the whole
 * home page, so the sections below it go.
 */
export function changeLayout(document: Json, changes: Json): Json {
  const { VerticalLayout: _, VerticalLayouts: __, ...above } = document
  return changeKeys(Array.isArray(changes['HorizonLayout']) ? above : document, changes)
}

function change(old: unknown, by: unknown): unknown {
  if (!isObject(by)) return by
  return Array.isArray(old) ? changeEntries(old, by) : changeKeys(isObject(old) ? old : {}, by)
}

function changeKeys(old: Json, by: Json): Json {
  const changed = Object.entries(by).map(([key, value]) => [key, change(old[key], value)])
  const all = Object.entries({ ...old, ...Object.fromEntries(changed) })
  return Object.fromEntries(all.filter(([, value]) => value !== null))
}

function changeEntries(old: unknown[], by: Json): unknown[] {
  const entries = old.filter(isObject)
  const absent = Object.keys(by).find((kind) => !entries.some(({ layout }) => layout === kind))
  if (absent) throw new Error(`The layout has no "${absent}" to change`)
  return entries
    .map((entry) => {
      const kind = String(entry['layout'])
      return kind in by ? change(entry, by[kind]) : entry
    })
    .filter((entry) => entry !== null)
}

function isObject(value: unknown): value is Json {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}
