/*
 * Translates between the app's plain queries and fields and those of the Firestore library.
 * Callers hand in what belongs to their edition: the functions that build constraints, and the
 * value that stands for the server's time. Reading goes down through nested records and arrays,
 * while writing looks for that time at the top level only.
 */
import { isRecord } from '@/common/tools/read'
import { serverTime, type CloudDocument, type CloudQuery, type Fields } from '../Cloud'

// The library comes in two editions, whose types don't mix. This serves both.

interface Constraints<Constraint> {
  where(field: string, relation: 'array-contains', value: string): Constraint
  orderBy(field: string, direction: 'asc' | 'desc'): Constraint
  startAfter(value: unknown): Constraint
  limit(most: number): Constraint
}

export function constraintsOf<Constraint>(
  { has, orderBy, descending, after, limit }: CloudQuery,
  library: Constraints<Constraint>,
): Constraint[] {
  // `startAfter` compares with the field of `orderBy`, so it has to come after it. An `after` of 0
  // still counts, while a `limit` of 0 sets no limit.
  return [
    ...(has ? [library.where(has[0], 'array-contains', has[1])] : []),
    library.orderBy(orderBy, descending ? 'desc' : 'asc'),
    ...(after === undefined ? [] : [library.startAfter(after)]),
    ...(limit ? [library.limit(limit)] : []),
  ]
}

interface Snapshot {
  id: string
  data(): Fields | undefined
}

export function readDocument(snapshot: Snapshot): CloudDocument {
  // A snapshot without data gives empty fields here, where `readFields` alone gives undefined.
  return { id: snapshot.id, fields: readFields(snapshot) ?? {} }
}

export function readFields(snapshot: Snapshot): Fields | undefined {
  const fields = snapshot.data()
  return fields && readRecord(fields)
}

function readRecord(fields: Fields): Fields {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, readValue(value)]))
}

/** The library has a class of its own for times. */
function readValue(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(readValue)
  if (!isRecord(value)) return value
  return typeof value['toDate'] === 'function' ? value['toDate']() : readRecord(value)
}

/** `now` is what the library writes for the cloud's own time. */
export function writeFields(fields: Fields, now: unknown): Record<string, unknown> {
  return Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, value === serverTime ? now : value]),
  )
}
