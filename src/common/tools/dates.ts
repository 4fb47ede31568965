import { kurdishTimes, timeLocales } from './timeLocales'

// Every date of the app, in the current language. The year shows only where it isn't this one.

/** "Mar 5" */
export function shortDate(date: Date): string {
  return written(date, { day: 'numeric', month: 'short' })
}

/** "March 5" */
export function longDate(date: Date): string {
  return written(date, { day: 'numeric', month: 'long' })
}

/** "2:03 PM" */
export function clockTime(date: Date): string {
  const clock = { hour: 'numeric', minute: '2-digit' } as const
  const kurdish = kurdishTimes()
  if (!kurdish) return date.toLocaleTimeString(timeLocales(), clock)
  const half = date.getHours() < 12 ? kurdish.beforeNoon : kurdish.afterNoon
  return date.toLocaleTimeString('en', clock).replace(/[AP]M/, half)
}

/** "Mar 5, 2:03 PM" */
export function dateAndTime(date: Date): string {
  if (kurdishTimes()) return `${shortDate(date)}، ${clockTime(date)}`
  return written(date, { day: 'numeric', month: 'short', hour: 'numeric', minute: '2-digit' })
}

function written(date: Date, form: Intl.DateTimeFormatOptions): string {
  const year = date.getFullYear()
  const isThisYear = year === new Date().getFullYear()
  const month = kurdishTimes()?.months[date.getMonth()]
  if (month) return `${date.getDate()}ی ${month}${isThisYear ? '' : `ی ${year}`}`
  return date.toLocaleString(timeLocales(), { ...form, year: isThisYear ? undefined : 'numeric' })
}
