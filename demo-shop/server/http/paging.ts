/*
 * Cuts one page out of a complete list and describes the whole in headers. Page and size come from
 * the query, which throws for values out of range; only the entries of that page are turned into
 * replies, then reduced to the fields asked for.
 */
import type { Context } from 'hono'
import { record, type Json } from '../../../server/http/read.ts'
import type { Query } from './Query.ts'

/** Answers one page of a list, with the headers that tell how much there is. */
export function answerPage<T>(c: Context, query: Query, all: readonly T[], reply: (one: T) => unknown) {
  const page = query.integer('page', 1)
  const size = query.integer('per_page', 10, 1, 100)
  // 25 entries at 10 a page make 3 pages, and page 3 holds the last 5. An empty list has 0 pages
  // and so no links.
  const pages = Math.ceil(all.length / size)
  c.header('X-WP-Total', String(all.length))
  c.header('X-WP-TotalPages', String(pages))
  const links = [link(c, page - 1, pages, 'prev'), link(c, page + 1, pages, 'next')].filter(Boolean)
  if (links.length > 0) c.header('Link', links.join(', '))
  const fields = query.text('_fields').split(',').filter(Boolean)
  return c.json(all.slice((page - 1) * size, page * size).map((one) => pick(record(reply(one)), fields)))
}

/** All fields unless some are asked for. */
function pick(reply: Json, fields: readonly string[]): Json {
  // A field that the reply lacks becomes undefined, which JSON leaves out.
  return fields.length === 0 ? reply : Object.fromEntries(fields.map((name) => [name, reply[name]]))
}

function link(c: Context, page: number, pages: number, name: string): string {
  // The empty text is filtered out by the caller, so the first page has no "prev" and the last no
  // "next".
  if (page < 1 || page > pages) return ''
  const url = new URL(c.req.url)
  url.searchParams.set('page', String(page))
  return `<${url.href}>; rel="${name}"`
}
