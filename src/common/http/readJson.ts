import { printMistake } from '@/common/log'

/** The JSON of an answer; `undefined` when it holds none. PHP may print warnings before it, each on lines of their own. */
export function readJson(text: string): unknown {
  const json = parse(text)
  if (json !== undefined) return json
  const start = text.search(/^[[{]/m)
  const rest = start > 0 ? parse(text.slice(start)) : undefined
  if (rest !== undefined) {
    printMistake('[http] the shop prints PHP warnings into its answers: switch WP_DEBUG_DISPLAY off')
  }
  return rest
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
