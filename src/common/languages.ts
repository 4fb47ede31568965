import { serverSettings } from '@/common/config'
import { S } from '@/messages/S'

interface Language {
  /** As the current language calls it. */
  name: string
  /** As its speakers call it: whoever has chosen a wrong one can't read the others. */
  ownName: string
  /** Picture of the flag. */
  icon: string
  code: string
}

/** The languages that the shopper can choose, in their order. */
export function getLanguages(): Language[] {
  const languages: [code: string, name: string, flag: string][] = [
    ['en', S.english, 'gb'],
    ['zh', S.chinese, 'zh'],
    ['hi', S.India, 'in'],
    ['es', S.spanish, 'es'],
    ['fr', S.french, 'fr'],
    ['ar', S.arabic, 'ar'],
    ['ru', S.russian, 'ru'],
    ['id', S.indonesian, 'id'],
    ['ja', S.japanese, 'ja'],
    ['ko', S.Korean, 'kr'],
    ['vi', S.vietnamese, 'vn'],
    ['ro', S.romanian, 'ro'],
    ['tr', S.turkish, 'tr'],
    ['it', S.italian, 'it'],
    ['de', S.german, 'de'],
    ['pt', S.brazil, 'br'],
    ['hu', S.hungary, 'hu'],
    ['he', S.hebrew, 'he'],
    ['th', S.thailand, 'th'],
    ['nl', S.Dutch, 'nl'],
  ]
  if (serverSettings.type !== 'vendorAdmin') languages.push(['ku', 'Kurdish', 'ku'])
  return languages.map(([code, name, flag]) => ({
    name,
    ownName: ownNameOf(code),
    icon: `assets/images/country/${flag}.png`,
    code,
  }))
}

function ownNameOf(code: string): string {
  // Browsers lack Sorani Kurdish.
  if (code === 'ku') return 'کوردی'
  const name = new Intl.DisplayNames([code], { type: 'language' }).of(code) ?? code
  return name.charAt(0).toLocaleUpperCase(code) + name.slice(1)
}

/** Languages in which the vendor's administration page can't be used. */
export const unsupportedLanguages: readonly string[] = ['ku']
