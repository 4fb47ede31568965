import { accessors } from './accessors'
import { translated } from './locale'
import { en } from './messages/en'

/**
 * The messages of the app in the current language: `S.addToCart`, `S.daysAgo(3)`. A component that shows
 * one is an observer, so that it follows a change of language.
 */
export const S = accessors(en, translated)
