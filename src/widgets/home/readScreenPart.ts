import { printMistake } from '@/common/log'
import { number } from '@/common/tools/read'

/** Anything higher was meant in pixels, and would push the rest of the page out of reach. */
const HIGHEST = 3

/** How much of the screen's height something takes, 1 for the whole. */
export function readScreenPart(height: unknown): number | undefined {
  const part = number(height)
  if (part === undefined || part <= HIGHEST) return part
  printMistake(`[layout] this "height" has to be a part of the screen, such as 0.3: ${part}`)
  return undefined
}
