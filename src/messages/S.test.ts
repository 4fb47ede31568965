import { autorun } from 'mobx'
import { createHash } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import { findShownTexts } from '../../scripts/build/shownTexts'
import { en as given } from './given/en'
import { currentLocale, type Forms, loadLocale, supportedLocales, textDirection, translated } from './locale'
import { en as own } from './own/en'
import { S } from './S'

const dutch = vi.hoisted(() => {
  let arrive = () => {}
  return { arrived: new Promise<void>((resolve) => (arrive = resolve)), arrive: () => arrive() }
})
vi.mock('./given/nl.json', async (importOriginal) => {
  await dutch.arrived
  return importOriginal()
})

test('messages show the current language, else English', async () => {
  const cases: [locale: string | undefined, shown: () => string, text: string][] = [
    [undefined, () => S.daysAgo(5), '5 days ago'],
    [undefined, () => S.endsIn(''), 'Ends in '],
    ['de', () => S.dashboard, 'Dashboard'],
    ['de', () => S.stock, ''],
    ['de', () => S.daysAgo(5), 'Vor 5 Tagen'],
    ['de', () => S.weFoundProducts(5), 'Wir haben die Produkte gefunden'],
    ['de', () => S.error('$& {value}'), 'Fehler: $& {value}'],
    ['tr', () => S.daysAgo(0), '0 gün önce'],
    ['pt_BR', () => S.spanish, 'Espanhol'],
    ['iw', () => S.minutesAgo(3), 'לפני 3 דקות'],
    ['ku', () => `${S.back} ${S.drawerLabel}`, 'دواوە لیستی ڕێنیشاندەر'],
    ['fa', () => S.resend, ' RESEND'],
    ['ru', () => [1, 3, 5, 21].map((count) => S.nItems(count)).join(), '1 товар,3 товара,5 товаров,21 товар'],
    ['en', () => `${S.nItems(1)}, ${S.points(0)}`, '1 item, 0 points'],
    ['en', () => S.rateThisAppDescription.split('\n')[0]!, own.rateThisAppDescription.split('\n')[0]!],
  ]
  for (const [locale, shown, text] of cases) {
    if (locale) await loadLocale(locale)
    expect([locale, shown()]).toEqual([locale, text])
  }
})

test('an argument stands wherever its text wants it', () => {
  expect(S.neutralTerms('A $& B').split('A $& B')).toHaveLength(3)
})

test('the language asked for last wins, also when an earlier one arrives later', async () => {
  await loadLocale('en')
  const shown: string[] = []
  const stop = autorun(() => shown.push(S.Dutch))
  const slow = loadLocale('nl')
  await loadLocale('fr')
  dutch.arrive()
  await slow
  expect(currentLocale()).toBe('fr')
  await loadLocale('nl')
  stop()
  expect(shown).toEqual(['Dutch', 'Néerlandais', 'Nederlands'])
})

test('the direction follows the language in its present code', () => {
  const directions = ['ar', 'iw', 'fa_IR', 'ku', 'en', 'in', 'no such'].map((locale) => textDirection(locale))
  expect(directions).toEqual(['rtl', 'rtl', 'rtl', 'rtl', 'ltr', 'ltr', 'ltr'])
})

test('every catalogue holds texts of known keys, with the argument where English has it', async () => {
  const catalogues = import.meta.glob<Record<string, string | Forms>>('./{given,own}/*.json', {
    import: 'default',
  })
  /** What is used for most numbers stands for all forms. */
  const holes = (text: string | Forms = '') =>
    (typeof text === 'string' ? text : text.other).split('{value}').length
  const english: Readonly<Record<string, string | Forms>> = { ...given, ...own }
  const faults: string[] = []
  for (const [file, load] of Object.entries(catalogues)) {
    const language = file.slice(-7, -5)
    const { pluralCategories } = new Intl.PluralRules(language).resolvedOptions()
    for (const [key, text] of Object.entries(await load())) {
      const isKnown = key in english && holes(text) === holes(english[key])
      const forms = typeof text === 'string' ? [] : Object.keys(text)
      if (!isKnown || forms.some((form) => !pluralCategories.includes(form as Intl.LDMLPluralRule)))
        faults.push(`${language} ${key}`)
    }
  }
  expect(Object.keys(catalogues)).toHaveLength(40)
  // Both say only that products were found.
  expect(faults).toEqual(['de weFoundProducts', 'ru weFoundProducts'])
})

test('every language says all that the app shows, and no sentence in English', async () => {
  const languages = supportedLocales.filter((language) => language !== 'en')
  const isShown = findShownTexts()
  // Their names stand in the code for something else.
  const { dashboard: _, edit: __, ...texts } = { ...given, ...own }
  const lacks: string[] = []
  for (const language of languages) {
    await loadLocale(language)
    for (const [key, english] of Object.entries(texts).filter(([key]) => isShown(key))) {
      const text = translated(key)
      const isSentence = typeof english === 'string' && english.split(' ').length > 2
      if (text === undefined || (isSentence && text === english)) lacks.push(`${language} ${key}`)
    }
  }
  expect(lacks).toEqual([])
})

test('the app has no text of its own that nothing shows, in any language', async () => {
  const isShown = findShownTexts()
  const others = import.meta.glob<object>('./own/*.json', { import: 'default' })
  const keys = [own, ...(await Promise.all(Object.values(others).map((load) => load())))].flatMap(Object.keys)
  // Phones show it whose browser is too old for the app.
  expect(new Set(keys.filter((key) => !isShown(key)))).toEqual(new Set(['updateBrowser']))
})

test('the given texts are as they were given, to the last blank', () => {
  const files = import.meta.glob<string>('./given/*', { query: '?raw', import: 'default', eager: true })
  const digest = createHash('sha256').update(JSON.stringify(Object.entries(files).toSorted()))
  expect(digest.digest('hex')).toBe('4251d51ca18e9f327d7ea7f369dc2255c76931e60b3fdc85a2d26877ab4fbd4f')
})

test('a wrong key or a missing argument does not compile', () => {
  // @ts-expect-error There is no such message.
  expect(S.noSuchMessage).toBeUndefined()
  // @ts-expect-error The days are missing.
  expect(S.daysAgo()).toBeTypeOf('string')
})
