import { date, text, type JsonRecord } from '@/common/tools/read'

/** The shop's plain dates are its local time. It mostly sends them in UTC too, which is right on any device. */
export function readShopDate(from: JsonRecord, key: string): Date | undefined {
  const utc = text(from[`${key}_gmt`])
  return (utc && date(`${utc}Z`)) || date(from[key])
}
