import { currentLocale, languageOf } from './locale'

const texts = import.meta.glob<string>('./privacyTerms/*.txt', { query: '?raw', import: 'default' })

/** The privacy text in the current language, else in English. It is long, so it comes only when asked for. */
export async function loadPrivacyTerms(): Promise<string> {
  const load = texts[`./privacyTerms/${languageOf(currentLocale())}.txt`] ?? texts['./privacyTerms/en.txt']
  return (await load?.()) ?? ''
}
