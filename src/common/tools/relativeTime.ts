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
  const [count, unit] = inWholeUnits(seconds)
  const numeric = unit === 'second' ? 'auto' : 'always'
  return new Intl.RelativeTimeFormat(languages(), { numeric }).format(count, unit)
}

/** How long it is until a date: "2 days". */
export function formatTimeLeft(date: Date): string {
  const [count, unit] = inWholeUnits((date.getTime() - Date.now()) / 1000)
  return new Intl.NumberFormat(languages(), { style: 'unit', unit, unitDisplay: 'long' }).format(count)
}

function inWholeUnits(seconds: number) {
  const [unit, length] = units.find(([, size]) => Math.abs(seconds) >= size) ?? ['second', 1]
  return [Math.trunc(seconds / length), unit] as const
}

/** Without English at the end, a browser that lacks the language takes the device's own. */
function languages(): string[] {
  return [languageOf(currentLocale()), 'en']
}
