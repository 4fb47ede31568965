import { clockTime, dateAndTime } from '@/common/tools/dates'

const DAY = 24 * 3_600_000

/** When a message came: on the first day the clock alone tells it. */
export function formatChatTime(time: Date | undefined): string {
  if (!time) return ''
  return Date.now() - time.getTime() < DAY ? clockTime(time) : dateAndTime(time)
}
