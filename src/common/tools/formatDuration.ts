import { kurdishTimes, timeLocales } from './timeLocales'

type TimeUnit = 'year' | 'month' | 'week' | 'day' | 'hour' | 'minute' | 'second'

/** "2 days", in the current language. */
export function formatDuration(count: number, unit: TimeUnit): string {
  const kurdish = kurdishTimes()
  if (kurdish) return `${count} ${kurdish.units[unit]}`
  return new Intl.NumberFormat(timeLocales(), { style: 'unit', unit, unitDisplay: 'long' }).format(count)
}
