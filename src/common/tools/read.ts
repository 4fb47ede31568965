/**
 * Reads fields of outside data, which may be anything. Nothing here throws: what can't be read is
 * `undefined`, or empty for `list` and `record`, so a broken field costs that field and no more.
 */

export type JsonRecord = Record<string, unknown>

const none: readonly unknown[] = []

/** A text, or a number as text: shops send ids and prices as either. */
export function text(value: unknown): string | undefined {
  if (typeof value === 'string') return value
  return typeof value === 'number' && Number.isFinite(value) ? String(value) : undefined
}

/** A text that says something: blank ones count as absent. */
export function filledText(value: unknown): string | undefined {
  const read = text(value)
  return read?.trim() ? read : undefined
}

/** A text that is one of these. */
export function oneOf<Option extends string>(value: unknown, options: readonly Option[]): Option | undefined {
  return options.find((option) => option === value)
}

/** A finite number, or a text that holds one. */
export function number(value: unknown): number | undefined {
  if (typeof value === 'string' && value.trim() === '') return undefined
  const read = typeof value === 'string' ? Number(value) : value
  return typeof read === 'number' && Number.isFinite(read) ? read : undefined
}

/** An amount of money, also one that is written for people: 1200.5 for "1,200.50", "1.200,50 €" and "AED 1 200.50". */
export function money(value: unknown): number | undefined {
  const plain = number(value)
  if (plain !== undefined || typeof value !== 'string') return plain
  const [written = ''] = /\d[\d.,]*/.exec(value.replace(/[\s'’]/g, '')) ?? []
  const hasDecimalComma = /,\d{1,2}$|\..*,/.test(written)
  return number(hasDecimalComma ? written.replaceAll('.', '').replace(',', '.') : written.replaceAll(',', ''))
}

export function flag(value: unknown): boolean | undefined {
  if (value === true || value === 1 || value === '1' || value === 'yes' || value === 'true') return true
  if (value === false || value === 0 || value === '0' || value === 'no' || value === 'false') return false
  return undefined
}

/** A date text; one without a zone is local time. */
export function date(value: unknown): Date | undefined {
  if (typeof value !== 'string') return undefined
  const read = new Date(value.trim().replace(' ', 'T'))
  return Number.isNaN(read.getTime()) ? undefined : read
}

export function list(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : none
}

/** The texts of a list; other elements are left out. */
export function texts(value: unknown): string[] {
  return list(value).flatMap((element) => text(element) ?? [])
}

export function isRecord(value: unknown): value is JsonRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

export function record(value: unknown): JsonRecord {
  return isRecord(value) ? value : {}
}
