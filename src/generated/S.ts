import { translated } from './locale'
import { en } from './messages/en'

type Messages = typeof en
type Accessor<Text> = Text extends `${string}{value}${string}` ? (value: string | number) => string : string

const hole = '{value}'

function accessor(key: string, english: string): PropertyDescriptor {
  const text = () => translated(key) ?? english
  const filled = (value: string | number) => text().replace(hole, () => String(value))
  return { enumerable: true, get: english.includes(hole) ? () => filled : text }
}

/**
 * The messages of the app in the current language: `S.addToCart`, `S.daysAgo(3)`. A component that shows
 * one is an observer, so that it follows a change of language.
 */
export const S = Object.defineProperties(
  {},
  Object.fromEntries(Object.entries(en).map(([key, english]) => [key, accessor(key, english)])),
) as { readonly [Key in keyof Messages]: Accessor<Messages[Key]> }
