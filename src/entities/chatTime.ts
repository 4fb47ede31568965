import type { Fields } from '@/common/cloud'
import { date, text } from '@/common/tools/read'

/** The time that chats are ordered by: the writer's clock, without its zone. */
export function writeChatTime(time: Date): string {
  const local = new Date(time.getTime() - time.getTimezoneOffset() * 60_000)
  return local.toISOString().slice(0, 23)
}

/** The cloud's own time, where it has one: phones live in different zones, and their clocks go wrong. */
export function readChatTime({ sentAt, createdAt }: Fields): Date | undefined {
  // Some writers have six digits after the second, which not every browser can read.
  return sentAt instanceof Date ? sentAt : date(text(createdAt)?.slice(0, 23))
}

/** The time for the next message, which has to be later than the last one, whatever the writer's clock says. */
export function nextChatTime(last: unknown): string {
  const now = writeChatTime(new Date())
  const before = date(text(last)?.slice(0, 23))
  return before && now <= writeChatTime(before) ? writeChatTime(new Date(before.getTime() + 1)) : now
}
