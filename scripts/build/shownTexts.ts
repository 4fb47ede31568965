import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { en as given } from '../../src/messages/given/en.ts'
import { en as own } from '../../src/messages/own/en.ts'

const source = join(import.meta.dirname, '../../src')

/** Tells whether the app can show a text: its code says `S.key`. */
export function findShownTexts(): (key: string) => boolean {
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' })
  const code = files.filter((name) => /(?<!\.test)\.tsx?$/.test(name) && !/^messages.(given|own)/.test(name))
  const named = /(?<=\bS\.)\w+/g
  const keys = new Set(code.flatMap((name) => readFileSync(join(source, name), 'utf8').match(named) ?? []))
  const english: Readonly<Record<string, unknown>> = { ...given, ...own }
  const layout = readFileSync(join(source, '../public/lib/config/config_en.json'), 'utf8')
  // A shop may call a tab or an attribute by any single word, and shoppers read it in their language. So they do with the
  // titles of the layout that a shop begins with.
  const isWritten = (text: string) => /^\p{L}+$/u.test(text) || layout.includes(`"${text}"`)
  return (key) => keys.has(key) || isWritten(String(english[key]))
}

function readTexts(file: string): Readonly<Record<string, unknown>> {
  if (file.endsWith('.json')) return JSON.parse(readFileSync(file, 'utf8'))
  return file.includes('/given/') ? given : own
}

/** Leaves out of the built app what it can't show: texts that no code names, and given ones with a better word. */
export function shownTexts(): Plugin {
  let isShown = (_key: string) => true
  return {
    name: 'shown-texts',
    apply: 'build',
    buildStart: () => void (isShown = findShownTexts()),
    load: {
      filter: { id: /\/src\/messages\/(given|own)\/\w+\.(ts|json)$/ },
      handler(id) {
        const better = id.includes('/given/') ? readTexts(id.replace('/given/', '/own/')) : {}
        const texts = Object.entries(readTexts(id)).filter(([key]) => isShown(key) && !(key in better))
        const shown = JSON.stringify(Object.fromEntries(texts))
        return id.endsWith('.json') ? shown : `export const en = ${shown}`
      },
    },
  }
}
