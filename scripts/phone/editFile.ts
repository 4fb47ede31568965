import { readFileSync, writeFileSync } from 'node:fs'

/** What is written into a phone project: the app's settings, and its id and name in the stores. */
export interface Phone {
  env: Readonly<Record<string, string>>
  id: string
  name: string
}

/** `unless` is a word that tells that the text is there already, perhaps as somebody has changed it. */
type Change = readonly [place: RegExp, text: string, unless?: string]

/** Changes a file that Capacitor has made. A newer one may write it in another way: that mustn't go unnoticed. */
export function editFile(file: string, changes: readonly Change[]): void {
  let content = readFileSync(file, 'utf8')
  for (const [place, text, unless] of changes) {
    if (unless && content.includes(unless)) continue
    if (content.search(place) < 0) throw new Error(`${file} has nothing like ${place}`)
    content = content.replace(place, () => text)
  }
  writeFileSync(file, content)
}

export const escapeXml = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
