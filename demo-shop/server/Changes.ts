import { record, text, type Json } from './http/read.ts'

/** What one visitor sees otherwise than the shop is set up. */
export interface Changes {
  /** Laid over the settings of `src/common/config`, by their names. */
  settings: Json
  /** Laid over the values of `.env`. */
  env: Json
  /** The whole layout document to begin with, by its name. */
  document: string
  /** Laid over that document: see `changeLayout`. */
  layout: Json
}

export function readChanges(from: Json): Changes {
  return {
    settings: record(from['settings']),
    env: record(from['env']),
    document: text(from['document']),
    layout: record(from['layout']),
  }
}
