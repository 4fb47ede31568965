import { currentLocale, languageOf } from '@/messages/locale'

const DAY = 24 * 3_600_000

/** "2:05 PM" on the first day, "2:05 PM - 24/12" later, and with the year when that is over. */
export function formatChatTime(time: Date | undefined, now = new Date()): string {
  if (!time) return ''
  const locales = [languageOf(currentLocale()), 'en']
  const clock = time.toLocaleTimeString(locales, { hour: 'numeric', minute: '2-digit', hour12: true })
  if (now.getTime() - time.getTime() < DAY) return clock
  const numbers = new Intl.NumberFormat(locales, { useGrouping: false })
  const day = [time.getDate(), time.getMonth() + 1]
  if (time.getFullYear() !== now.getFullYear()) day.push(time.getFullYear())
  return `${clock} - ${day.map((part) => numbers.format(part)).join('/')}`
}
