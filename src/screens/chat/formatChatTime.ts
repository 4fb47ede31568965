import { clockTime, dateAndTime } from '@/common/tools/dates'
import { DAY } from '@/common/tools/milliseconds'
import { now } from '@/common/tools/now'

/** When a message came: on the first day the clock alone tells it. */
export function formatChatTime(time: Date | undefined): string {
  if (!time) return ''
  return now() - time.getTime() < DAY ? clockTime(time) : dateAndTime(time)
}
