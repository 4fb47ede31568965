import { printLog } from '../log'
import { MINUTE } from './milliseconds'
import { pauseOrOnline } from './pause'

const FIRST_WAIT = 5000
/** The payment server answers nobody who asks it without end. */
const LONGEST_WAIT = 10 * MINUTE

/** Tries until it works: ever more rarely, and as soon as a lost connection is back. */
export async function persist<Answer>(work: () => Promise<Answer>): Promise<Answer> {
  for (let wait = FIRST_WAIT; ; wait = Math.min(wait * 2, LONGEST_WAIT)) {
    try {
      return await work()
    } catch (error) {
      printLog(`[App] not done yet: ${String(error)}`)
    }
    await pauseOrOnline(wait)
  }
}
