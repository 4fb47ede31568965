import { currentLocale, languageOf } from '@/messages/locale'

const units = [
  ['year', 31_536_000],
  ['month', 2_592_000],
  ['week', 604_800],
  ['day', 86_400],
  ['hour', 3600],
  ['minute', 60],
  ['second', 1],
] as const

/** How long ago or ahead a date is, in the current language: "5 minutes ago". Empty for no date. */
export function formatDateString(date: string | Date | undefined): string {
  const seconds = (new Date(date ?? '').getTime() - Date.now()) / 1000
  if (Number.isNaN(seconds)) return ''
  const [unit, length] = units.find(([, size]) => Math.abs(seconds) >= size) ?? ['second', 1]
  // Without English at the end, a browser that lacks the language takes the device's own.
  const words = new Intl.RelativeTimeFormat([languageOf(currentLocale()), 'en'], {
    numeric: unit === 'second' ? 'auto' : 'always',
  })
  return words.format(Math.trunc(seconds / length), unit)
}
