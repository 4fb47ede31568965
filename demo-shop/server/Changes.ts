import { record, text, type Json } from '../../server/http/read.ts'
import { layoutDocument } from '../content/index.ts'
import { changeLayout } from '../content/layout/changeLayout.ts'
import { wholeLayouts } from '../content/layout/wholeLayouts.ts'

/** What one visitor sees otherwise than the shop is set up. */
export interface Changes {
  /** Laid over the settings of `src/common/config`, by their names. */
  settings: Json
  /** Laid over the values of `.env`. */
  env: Json
  /** Whether the shop has the companion plugin: `missing` takes it away. */
  plugin: boolean
  /** What it sells, by its name in `assortments`. */
  assortment: string
  /** The whole layout document to begin with, by its name in `wholeLayouts`. */
  document: string
  /** Laid over that document: see `changeLayout`. */
  layout: Json
}

export function readChanges(from: Json): Changes {
  return {
    settings: record(from['settings']),
    env: record(from['env']),
    plugin: from['plugin'] !== 'missing',
    assortment: text(from['assortment']) || 'shop',
    document: text(from['document']) || 'shop',
    layout: record(from['layout']),
  }
}

/** The layout that the visitor sees. Throws where the changes name what isn't there. */
export function writeLayout({ document, layout }: Changes, origin: string, language: string): Json {
  const whole = Object.hasOwn(wholeLayouts, document) ? wholeLayouts[document] : undefined
  if (!whole) throw new Error(`There is no layout "${document}"`)
  return changeLayout(whole.write(layoutDocument(origin, language), origin), layout)
}
