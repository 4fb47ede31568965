import { serverSettings } from '@/common/config'
import { isMissingRoute, isRefusal } from '@/common/http/ShopError'
import { openStorage } from '@/common/storage'
import { afterPictures } from '@/common/tools/idle'
import { HOUR } from '@/common/tools/milliseconds'
import { isRecord, number, record } from '@/common/tools/read'

/** For so long, in milliseconds, the device's copy stands in for the shop's answer. */
const LIFETIME = 6 * HOUR

const storage = openStorage('keptAnswers')
const running = new Map<string, Promise<unknown>>()

/**
 * What hardly ever changes, such as the categories. The shop is asked once in some hours, and the copy on the device also
 * serves without a connection. `isFresh` asks the shop in any case.
 *
 *     const rows = list(await keptAnswer('countries', () => api.askRouteForList('get_countries')))
 */
export async function keptAnswer(
  name: string,
  ask: () => Promise<unknown>,
  isFresh = false,
): Promise<unknown> {
  const key = `${serverSettings.url} ${name}`
  const kept = await storage.get(key)
  if (!isFresh && isYoung(kept)) return record(kept).answer
  const asking = running.get(key) ?? ask().finally(() => running.delete(key))
  running.set(key, asking)
  try {
    const answer = await asking
    // What the shopper does meanwhile is written first.
    void afterPictures().then(() => storage.set(key, { at: Date.now(), answer }))
    return answer
  } catch (error) {
    const isAnswer = isRefusal(error) || isMissingRoute(error)
    if (isFresh || isAnswer || !isRecord(kept)) throw error
    return kept.answer
  }
}

function isYoung(kept: unknown): boolean {
  const age = Date.now() - (number(record(kept).at) ?? 0)
  // A clock that was put back makes the copy older, not younger.
  return age >= 0 && age < LIFETIME
}
