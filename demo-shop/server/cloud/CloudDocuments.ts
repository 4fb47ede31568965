/*
 * Keeps documents in memory by path, each with a version, and lets an asker read, list and write
 * them as far as the access rules allow. A write is built on a copy of the map, judged by its
 * state before and after, and only then put in place and told to the listeners. Versions come from
 * one rising counter; a caller hands back those it has read, so that a write resting on an
 * outdated one is refused.
 */
import { record, text, type Json } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import { mayList, mayRead, mayWrite, type Asker, type Documents } from './accessRules.ts'

export interface DocumentQuery {
  collection: string
  orderBy: string
  descending: boolean
  has?: readonly [field: string, text: string]
  after?: unknown
  limit: number
}

export interface Write {
  /**
   * `update` needs a document and replaces each named field whole; `merge` may create one and goes
   * into records. Where `{ a: { x: 1 } }` is kept and `{ a: { y: 2 } }` written, `update` leaves
   * `{ a: { y: 2 } }` and `merge` leaves `{ a: { x: 1, y: 2 } }`.
   */
  kind: 'merge' | 'update'
  path: string
  fields: Json
}

interface Kept {
  fields: Json
  version: number
}

/** The shared documents of one cloud. Nobody reads or writes past the access rules. */
export class CloudDocuments {
  #documents = new Map<string, Kept>()
  #listeners = new Set<() => void>()
  #lastVersion = 0

  read(asker: Asker, path: string) {
    if (!mayRead(asker, path, this.#view())) throw forbidden()
    const kept = this.#documents.get(path)
    // Version 0 stands for a missing document: the counter is raised before use, so no kept one
    // has it. A 0 in `seen` thus demands that the path is still empty.
    return { fields: kept?.fields ?? null, version: kept?.version ?? 0 }
  }

  list(asker: Asker, query: DocumentQuery) {
    if (!mayList(asker, query, this.#view())) throw forbidden()
    const { collection, orderBy, descending, has, after, limit } = query
    const found = [...this.#documents].flatMap(([path, { fields }]) => {
      // An id with a slash in it belongs to a collection further down: `rooms/1/lines/2` isn't
      // listed in `rooms`.
      const id = path.slice(collection.length + 1)
      const isIn = path.startsWith(`${collection}/`) && !id.includes('/')
      const isMeant =
        !has || (Array.isArray(fields[has[0]]) && (fields[has[0]] as unknown[]).includes(has[1]))
      return isIn && isMeant && orderBy in fields ? [{ id, fields }] : []
    })
    const place = ({ fields }: { fields: Json }) => sortKey(fields[orderBy])
    found.sort((a, b) => (place(a) < place(b) ? -1 : place(a) > place(b) ? 1 : a.id < b.id ? -1 : 1))
    if (descending) found.reverse()
    const start = after === undefined ? undefined : sortKey(after)
    const isBeyond = ({ fields }: { fields: Json }) =>
      start === undefined ||
      (descending ? sortKey(fields[orderBy]) < start : sortKey(fields[orderBy]) > start)
    return found.filter(isBeyond).slice(0, limit)
  }

  /** Writes all or nothing. `seen` holds the versions that the writes rest on. */
  write(asker: Asker, writes: readonly Write[], seen: Json): void {
    for (const [path, version] of Object.entries(seen)) {
      if ((this.#documents.get(path)?.version ?? 0) !== version) {
        throw new Refusal(409, 'overtaken', 'The document has changed meanwhile.')
      }
    }
    // The copy shares its entries with the map in use, so they are replaced, not altered. A
    // refusal further down then leaves the old state whole.
    const after = new Map(this.#documents)
    const now = { $time: new Date().toISOString() }
    for (const { kind, path, fields } of writes) {
      // Looked up in the copy, so that a second write to the same path builds on the first.
      const before = after.get(path)
      if (kind === 'update' && !before) throw new Refusal(404, 'not-found', 'No document to update.')
      const merged = kind === 'merge' ? merge(before?.fields ?? {}, fields) : { ...before?.fields, ...fields }
      after.set(path, { fields: withTime(merged, now) as Json, version: ++this.#lastVersion })
    }
    // The rules are asked once all writes are in the copy, because a message is judged by its room
    // as it will be: both may come in one call.
    const isAllowed = writes.every(({ path }) => mayWrite(asker, path, this.#view(), this.#view(after), now))
    if (!isAllowed) throw forbidden()
    this.#documents = after
    for (const listener of this.#listeners) listener()
  }

  /** What a server of the shop's reads, for which no rules hold either. */
  find(path: string): Json | undefined {
    return this.#documents.get(path)?.fields
  }

  /** What the shop's owner writes in the console of the cloud, where no rules hold. */
  keep(path: string, fields: Json): void {
    this.#documents.set(path, { fields, version: ++this.#lastVersion })
  }

  /** Calls after each change, until the answered function is called. */
  listen(listener: () => void): () => void {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }

  #view(documents = this.#documents): Documents {
    return (path) => documents.get(path)?.fields
  }
}

function forbidden(): Refusal {
  return new Refusal(403, 'forbidden', 'Missing or insufficient permissions.')
}

const isTime = (value: unknown) => text(record(value)['$time']) !== ''

/** Times compare as their texts do. */
function sortKey(value: unknown): string | number {
  return typeof value === 'number' ? value : isTime(value) ? text(record(value)['$time']) : String(value)
}

/** Records are merged to the last level, lists replaced. */
function merge(before: Json, change: Json): Json {
  const merged = { ...before }
  for (const [name, value] of Object.entries(change)) {
    // A time is a record too, but counts as a single value and replaces what was there.
    const isRecord = typeof value === 'object' && value !== null && !Array.isArray(value) && !isTime(value)
    merged[name] = isRecord ? merge(record(before[name]), value as Json) : value
  }
  return merged
}

function withTime(value: unknown, now: Json): unknown {
  if (Array.isArray(value)) return value.map((one) => withTime(one, now))
  if (typeof value !== 'object' || value === null) return value
  // All marks of one call become the same time, which the rules can then compare with `now`.
  if (record(value)['$time'] === 'now') return now
  return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, withTime(one, now)]))
}
