import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { isRecord, list } from '../../src/common/tools/read.ts'
import { builtInLayouts } from './findMistakes.ts'

/** Warns of keys that the app leaves out: one may be misspelt. No more than that: old layouts have some of their own. */
export function layoutKeys(): Plugin {
  let layouts: readonly string[] = []
  return {
    name: 'layout-keys',
    apply: 'build',
    configResolved({ env, envDir, mode, publicDir }) {
      if (mode !== 'test' && envDir) layouts = builtInLayouts(env.VITE_CONFIG_URL ?? '', publicDir)
    },
    buildStart() {
      for (const file of layouts) {
        const keys = findUnknownKeys(JSON.parse(readFileSync(file, 'utf8')))
        if (keys.length > 0)
          this.warn(
            `${file}: the app leaves out "${keys.join('", "')}". docs/layout.md names the keys it knows.`,
          )
      }
    },
  }
}

/** Each key once that the page for owners doesn't name. */
export function findUnknownKeys(layout: unknown): string[] {
  const known = new Set(readFileSync('docs/layout.md', 'utf8').match(/(?<=[`"])\w+(?=[`"])/g))
  return [...new Set(keysOf(layout))].filter((key) => !known.has(key))
}

/** Without those in `data`, where shops put whole products. */
function keysOf(part: unknown): string[] {
  if (!isRecord(part)) return list(part).flatMap(keysOf)
  const { data: _, ...own } = part
  return [...Object.keys(own), ...Object.values(own).flatMap(keysOf)]
}
