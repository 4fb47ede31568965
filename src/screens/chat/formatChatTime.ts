import { clockTime, dateAndTime } from '@/common/tools/dates'
import { DAY } from '@/common/tools/milliseconds'

/** When a message came: on the first day the clock alone tells it. */
export function formatChatTime(time: Date | undefined): string {
  if (!time) return ''
  return Date.now() - time.getTime() < DAY ? clockTime(time) : dateAndTime(time)
}
