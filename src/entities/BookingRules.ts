import { number, oneOf, record, text } from '@/common/tools/read'

/** When a product can be booked, and for how long. */
export interface BookingRules {
  /** The first and the last day on which a booking can begin, as "2026-03-05". */
  readonly firstDay: string
  readonly lastDay: string
  /** How many blocks of time can be taken, at least and at most. */
  readonly minDuration: number
  readonly maxDuration: number
  /** What one block lasts. */
  readonly block?: { readonly count: number; readonly unit: BlockUnit } | undefined
}

/** What the shopper has chosen. */
export interface Booking {
  readonly day: string
  /** In blocks. */
  readonly duration: number
}

const blockUnits = ['minute', 'hour', 'day', 'week', 'month', 'year'] as const
type BlockUnit = (typeof blockUnits)[number]

/** Undefined when the reply doesn't say how far ahead the product can be booked. */
export function readBookingRules(json: unknown): BookingRules | undefined {
  const from = record(json)
  const firstDay = dayAhead(from.min_date_unit, from.min_date_value)
  const lastDay = dayAhead(from.max_date_unit, from.max_date_value)
  if (!firstDay || !lastDay) return undefined
  const minDuration = Math.max(number(from.min_duration) ?? 1, 1)
  const maxDuration = Math.max(number(from.max_duration) || Infinity, minDuration)
  const unit = oneOf(from.duration_unit, blockUnits)
  return {
    firstDay,
    lastDay,
    minDuration,
    maxDuration,
    block: unit && { count: number(from.duration) ?? 1, unit },
  }
}

/** Units that count neither months nor years count days. */
const daysOf: Readonly<Record<string, number>> = { month: 30, year: 360 }

function dayAhead(unit: unknown, value: unknown): string | undefined {
  const count = number(value)
  if (count === undefined) return undefined
  const day = new Date()
  day.setDate(day.getDate() + count * (daysOf[text(unit) ?? ''] ?? 1))
  const [year, month, date] = [day.getFullYear(), day.getMonth() + 1, day.getDate()]
  return [year, month, date].map((part) => String(part).padStart(2, '0')).join('-')
}
