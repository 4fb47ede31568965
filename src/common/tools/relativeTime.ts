import { formatDuration } from './formatDuration'
import { now } from './now'
import { kurdishTimes, timeLocales } from './timeLocales'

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
  const seconds = (new Date(date ?? '').getTime() - now()) / 1000
  if (Number.isNaN(seconds)) return ''
  const [count, unit] = inWholeUnits(seconds)
  const kurdish = kurdishTimes()
  if (kurdish) {
    if (count === 0) return kurdish.now
    return kurdish[count < 0 ? 'ago' : 'ahead'](formatDuration(Math.abs(count), unit))
  }
  const numeric = unit === 'second' ? 'auto' : 'always'
  const text = new Intl.RelativeTimeFormat(timeLocales(), { numeric }).format(count, unit)
  // Hebrew writes "one day (1) ago".
  return text.replace(/ \(\d+\)/, '')
}

/** How long it is until a date: "2 days". */
export function formatTimeLeft(date: Date): string {
  return formatDuration(...inWholeUnits((date.getTime() - now()) / 1000))
}

function inWholeUnits(seconds: number) {
  const [unit, length] = units.find(([, size]) => Math.abs(seconds) >= size) ?? ['second', 1]
  return [Math.trunc(seconds / length), unit] as const
}
