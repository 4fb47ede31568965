import type { Context } from 'hono'
import { record, type Json } from './read.ts'
import { Refusal } from './Refusal.ts'

/** The JSON body of a request, whatever content type it claims. */
export async function readBody(c: Context): Promise<Json> {
  return parse(await c.req.text())
}

export function parse(written: string): Json {
  try {
    return record(JSON.parse(written))
  } catch {
    throw new Refusal(400, 'rest_invalid_json', 'Invalid JSON body passed.', { json_error_code: 4 })
  }
}
