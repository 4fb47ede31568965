import { kurdishTimes, timeLocales } from '@/common/tools/timeLocales'

const DAY = 24 * 3_600_000

/** "2:05 PM" on the first day, "2:05 PM - 24/12" later, and with the year when that is over. */
export function formatChatTime(time: Date | undefined, now = new Date()): string {
  if (!time) return ''
  if (now.getTime() - time.getTime() < DAY) return clockTime(time)
  const day = [time.getDate(), time.getMonth() + 1]
  if (time.getFullYear() !== now.getFullYear()) day.push(time.getFullYear())
  return `${clockTime(time)} - ${day.join('/')}`
}

function clockTime(time: Date): string {
  const kurdish = kurdishTimes()
  const form = { hour: 'numeric', minute: '2-digit', hour12: true } as const
  if (!kurdish) return time.toLocaleTimeString(timeLocales(), form)
  const half = time.getHours() < 12 ? kurdish.beforeNoon : kurdish.afterNoon
  return time.toLocaleTimeString('en', form).replace(/[AP]M/, half)
}
