import { serverSettings } from '@/common/config'
import { S } from '@/messages/S'

export interface Language {
  /** As the current language calls it. */
  name: string
  /** Picture of the flag. */
  icon: string
  code: string
  /** Said after the change to it. */
  text: string
  /** For shops with a store view a language. */
  storeViewCode: string
}

/** The languages that the shopper can choose, in their order. */
export function getLanguages(): Language[] {
  const languages: [code: string, name: string, flag: string, text: string, storeViewCode?: string][] = [
    ['en', S.english, 'gb', 'English'],
    ['zh', S.chinese, 'zh', 'Chinese'],
    ['hi', S.India, 'in', 'Hindi', 'hi'],
    ['es', S.spanish, 'es', 'Spanish'],
    ['fr', S.french, 'fr', 'French', 'fr'],
    ['ar', S.arabic, 'ar', 'Arabic', 'ar'],
    ['ru', S.russian, 'ru', 'Русский', 'ru'],
    ['id', S.indonesian, 'id', 'Indonesian', 'id'],
    ['ja', S.japanese, 'ja', 'Japanese'],
    ['ko', S.Korean, 'kr', 'Korean', 'kr'],
    ['vi', S.vietnamese, 'vn', 'Vietnam'],
    ['ro', S.romanian, 'ro', 'Romanian', 'ro'],
    ['tr', S.turkish, 'tr', 'Turkish', 'tr'],
    ['it', S.italian, 'it', 'Italian', 'it'],
    ['de', S.german, 'de', 'German', 'de'],
    ['pt', S.brazil, 'br', 'Portuguese', 'pt'],
    ['hu', S.hungary, 'hu', 'Hungarian', 'hu'],
    ['he', S.hebrew, 'he', 'Hebrew', 'he'],
    ['th', S.thailand, 'th', 'Thai', 'th'],
    ['nl', S.Dutch, 'nl', 'Dutch', 'nl'],
  ]
  if (serverSettings.type !== 'vendorAdmin') languages.push(['ku', 'Kurdish', 'ku', 'Kurdish', 'ku'])
  return languages.map(([code, name, flag, text, storeViewCode = '']) => ({
    name,
    icon: `assets/images/country/${flag}.png`,
    code,
    text,
    storeViewCode,
  }))
}

/** Languages in which the vendor's administration page can't be used. */
export const unsupportedLanguages: readonly string[] = ['ku']
