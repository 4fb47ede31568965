import { kurdishTimes, timeLocales } from '@/common/tools/timeLocales'
import { currentLocale, languageOf } from '@/messages/locale'

/** "5 Mar, 14:03", in the current language. */
export function dayAndTime(date: Date): string {
  const clock = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const
  const month = kurdishTimes()?.months[date.getMonth()]
  if (month) return `${date.getDate()} ${month}، ${date.toLocaleTimeString('en', clock)}`
  // In American English the month would come first.
  const locales = languageOf(currentLocale()) === 'en' ? 'en-GB' : timeLocales()
  return date.toLocaleString(locales, { day: 'numeric', month: 'short', ...clock })
}

/** "5/3/2021" */
export function shortDay(date: Date): string {
  return [date.getDate(), date.getMonth() + 1, date.getFullYear()].join('/')
}

/** "5.03.2021" */
export function dottedDay(date: Date): string {
  const month = String(date.getMonth() + 1).padStart(2, '0')
  return [date.getDate(), month, date.getFullYear()].join('.')
}
