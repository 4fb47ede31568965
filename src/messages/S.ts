import { en as given } from './given/en'
import { formFor, type Forms, translated } from './locale'
import { en as own } from './own/en'

const english = { ...given, ...own }
const hole = '{value}'

/** A text with a place for an argument is a function; one that has forms for numbers takes a number. */
type Accessor<Text> = Text extends Forms
  ? (value: number) => string
  : Text extends `${string}{value}${string}`
    ? (value: string | number) => string
    : string

type Texts = { readonly [Key in keyof typeof english]: Accessor<(typeof english)[Key]> }

const properties = Object.entries<string | Forms>(english).map(([key, text]) => {
  const current = () => translated(key) ?? text
  const filled = (value: string | number) => {
    const now = current()
    const form = typeof now === 'string' ? now : formFor(Number(value), now)
    // A function as replacement, since a "$" in the argument would mean something in a text.
    return form.replaceAll(hole, () => String(value))
  }
  const isFilled = typeof text !== 'string' || text.includes(hole)
  return [key, { enumerable: true, get: isFilled ? () => filled : current }]
})

/**
 * Every text of the app in the current language, else in English: `S.addToCart`, `S.daysAgo(3)`. A component
 * that shows one is an observer, so that it follows a change of language. New texts go into `own/en.ts`.
 */
export const S = Object.defineProperties({}, Object.fromEntries(properties)) as Texts

const keys = new Map(
  Object.entries<string | Forms>(english).map(([key, text]) => [String(text).toLowerCase(), key] as const),
)

/** A word that a shop wrote in English, in the current language if it is one of the app's own words, too. */
export function inLanguage(word: string): string {
  const text = translated(keys.get(word.trim().toLowerCase()) ?? '')
  return (typeof text === 'string' && text) || word
}
