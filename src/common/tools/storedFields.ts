import { date, list, money, record, type JsonRecord } from './read'

/** How the device keeps one field of a record. */
export interface StoredField<Value> {
  readonly read: (json: unknown) => Value
  /** Left out where the value is JSON already. */
  readonly write?: (value: Value) => unknown
  /** The name in the stored form, where it is another one. */
  readonly key?: string
}

type FieldOf<Item> = {
  [Name in keyof Item]-?: NonNullable<Item[Name]> extends (...args: never[]) => unknown ? never : Name
}[keyof Item]

/**
 * Every field and getter of a record: how it is kept, or `false` for what isn't. A new field has to say it, or the
 * compiler names it. A device keeps what it has over an update of the app, so keys stay.
 */
export type StoredForm<Item> = {
  readonly [Name in FieldOf<Item>]: StoredField<Item[Name]> | false
}

export function writeFields<Item extends object>(item: Item, form: StoredForm<Item>): JsonRecord {
  const fields = fieldsOf(form).map(([name, { key = name, write }]) => {
    const value = item[name as keyof Item]
    return [key, (write ? write(value) : value) ?? null]
  })
  return Object.fromEntries(fields)
}

export function readFields<Item>(json: unknown, form: StoredForm<Item>): Partial<Item> {
  const from = record(json)
  const fields = fieldsOf(form).map(([name, { key = name, read }]) => [name, read(from[key])])
  return Object.fromEntries(fields) as Partial<Item>
}

/** A field that always has a value. */
export function or<Value>(read: (json: unknown) => Value | undefined, absent: Value) {
  return { read: (json: unknown) => read(json) ?? absent }
}

/** Devices keep prices as texts. */
export const priceField: StoredField<number | undefined> = {
  read: money,
  write: (price) => price?.toString(),
}

export function dateAt(key: string): StoredField<Date | undefined> {
  return { key, read: date, write: (day) => day?.toISOString() }
}

export function listOf<Item extends { toJson(): unknown }>(read: (json: unknown) => Item) {
  return {
    read: (json: unknown): readonly Item[] => list(json).map((one) => read(one)),
    write: (items: readonly Item[]) => items.map((item) => item.toJson()),
  }
}

function fieldsOf(form: object): [string, StoredField<unknown>][] {
  return Object.entries(form).filter(([, field]) => field !== false)
}
