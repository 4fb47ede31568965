import { openPushServices } from '.'
import { preferences } from '../storage'

const refusal = 'refusesMessages'
let last = Promise.resolve()

/** Whether the shopper wants messages on this phone. */
export async function wantsMessages(): Promise<boolean> {
  return !(await preferences.get(refusal))
}

/** Whoever wants none gets none here, whoever sends them, until they want them again. */
export async function wantMessages(isWanted: boolean): Promise<void> {
  await preferences.set(refusal, isWanted ? undefined : true)
  await followWish()
}

/**
 * Tells every service, one time after the other. A phone gets a new address from Firebase at each start, also if it gave the
 * last one up.
 */
export function followWish(): Promise<void> {
  const tell = async () => {
    const isWanted = await wantsMessages()
    await Promise.all((await openPushServices()).map((service) => service.receive(isWanted)))
  }
  last = last.catch(() => {}).then(tell)
  return last
}
