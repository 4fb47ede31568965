import { compareStructural } from 'mobx'
import { openStorage } from '@/common/storage'
import { afterPictures } from '@/common/tools/idle'

const storage = openStorage('lastAnswers')
const known = new Map<string, unknown>()

/** What the shop answered last time: it shows at the next start until the shop has answered again. */
export async function lastAnswer(name: string): Promise<unknown> {
  if (known.has(name)) return known.get(name)
  const stored = await storage.get(name)
  // The shop may have answered meanwhile.
  if (!known.has(name)) known.set(name, stored)
  return known.get(name)
}

/**
 * Stores an answer for the next start. One that says the same as the last returns as that very object, so no view has to
 * show it again.
 */
export function keepLastAnswer(name: string, answer: unknown): unknown {
  const last = known.get(name)
  if (compareStructural(last, answer)) return last
  known.set(name, answer)
  void afterPictures().then(() => storage.set(name, answer))
  return answer
}
