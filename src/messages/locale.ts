import { computed, observable, runInAction } from 'mobx'

/** A text about a number, in the forms that its language has: "1 item", "2 items". */
export type Forms = { readonly [Form in Intl.LDMLPluralRule]?: string } & { readonly other: string }

type Catalogue = Readonly<Record<string, string | Forms>>

const loaders = import.meta.glob<Catalogue>('./{given,own}/*.json', { import: 'default' })

export const supportedLocales = [
  'en',
  'ar',
  'de',
  'es',
  'fr',
  'he',
  'hi',
  'hu',
  'id',
  'it',
  'ja',
  'ko',
  'ku',
  'nl',
  'pt',
  'ro',
  'ru',
  'th',
  'tr',
  'vi',
  'zh',
] as const

const current = observable({ locale: 'en', catalogue: {} as Catalogue }, {}, { deep: false })
let lastAsked = 0

/** The language of a locale in its present code: "pt" of "pt_BR", "he" of "iw"; "und" when it is none. */
export function languageOf(locale: string): string {
  try {
    return new Intl.Locale(locale.replaceAll('_', '-')).language
  } catch {
    return 'und'
  }
}

export function currentLocale(): string {
  return current.locale
}

/** The text of the current language; none where its catalogue lacks the key. */
export function translated(key: string): string | Forms | undefined {
  return current.catalogue[key]
}

const pluralRules = computed(() => new Intl.PluralRules([languageOf(current.locale), 'en']))

/** The form for a number. English goes without `Intl`, whose first use would hold up the start of a slow phone. */
export function formFor(count: number, forms: Forms): string {
  const english = count === 1 ? 'one' : 'other'
  const form = current.locale === 'en' ? english : pluralRules.get().select(count)
  return forms[form] ?? forms.other
}

/** Then the texts count as lost, in milliseconds. On a slow line they come together with the whole app. */
const LOAD_TIMEOUT = 30_000

async function loadCatalogue(language: string): Promise<Catalogue> {
  const [given, own] = await Promise.all(
    ['given', 'own'].map((folder) => loaders[`./${folder}/${language}.json`]?.()),
  )
  return { ...given, ...own }
}

/**
 * Makes a locale current once its messages are there; until then the old one stays. Of two locales asked
 * for in a row the later one wins, whichever arrives first. Rejects when the messages fail to load; a language that
 * has none shows English.
 */
export async function loadLocale(locale: string): Promise<void> {
  const asked = ++lastAsked
  const timeout = new Promise<never>((_, reject) =>
    setTimeout(() => reject(new Error('The texts don’t come')), LOAD_TIMEOUT),
  )
  const catalogue = await Promise.race([loadCatalogue(languageOf(locale)), timeout])
  if (asked === lastAsked) runInAction(() => Object.assign(current, { locale, catalogue }))
}

export function textDirection(locale = currentLocale()): 'rtl' | 'ltr' {
  return ['ar', 'fa', 'he', 'ps', 'ur', 'ku'].includes(languageOf(locale)) ? 'rtl' : 'ltr'
}

/**
 * Keeps a price together among other words, and written as where it stands alone: Arabic ones would part its sign from
 * the number.
 */
export function apart(price: string): string {
  return textDirection() === 'rtl' ? `\u2067${price}\u2069` : price
}
