/*
 * Translates documents between the app's values and JSON, at any depth of lists and records. Times
 * are the only values that change their form.
 */
import { isRecord, list, record, text } from '@/common/tools/read'
import { serverTime, type CloudDocument, type Fields } from '../Cloud'

// JSON has no times: one travels as `{ $time: '2026-01-01T00:00:00.000Z' }`, the cloud's own as `{ $time: 'now' }`.

export function writeValue(value: unknown): unknown {
  if (value === serverTime) return { $time: 'now' }
  // Has to come before the records: a date has no entries, so `mapFields` would make it an empty
  // record.
  if (value instanceof Date) return { $time: value.toISOString() }
  if (Array.isArray(value)) return value.map(writeValue)
  return isRecord(value) ? mapFields(value, writeValue) : value
}

function readValue(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(readValue)
  if (!isRecord(value)) return value
  const time = text(value['$time'])
  // Any record with a text in `$time` becomes a date, and its other fields are dropped.
  return time === undefined ? mapFields(value, readValue) : new Date(time)
}

function mapFields(fields: Fields, change: (value: unknown) => unknown): Fields {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, change(value)]))
}

/** A document that isn't there comes as `null`. */
export function readFields(sent: unknown): Fields | undefined {
  // An empty document stays `{}`, so it differs from an absent one.
  return isRecord(sent) ? mapFields(sent, readValue) : undefined
}

export function readDocuments(sent: unknown): CloudDocument[] {
  return list(sent).map((one) => {
    const { id, fields } = record(one)
    return { id: text(id) ?? '', fields: readFields(fields) ?? {} }
  })
}
