import { MINUTE } from '@/common/tools/milliseconds'
import type { JsonReply } from './requestJson'

declare global {
  /** What `src/page.ts` has asked the shop before the app was there, by the address without the shop's key. */
  var pageAnswers: Map<string, Promise<JsonReply>> | undefined
}

/** For so long, in milliseconds since the page was opened, they tell how it is now. */
const LIFETIME = MINUTE

/** Takes such an answer: whoever asks again wants a new one. */
export function takePageAnswer(address: string): Promise<JsonReply> | undefined {
  if (performance.now() > LIFETIME) return undefined
  const answer = globalThis.pageAnswers?.get(address)
  globalThis.pageAnswers?.delete(address)
  return answer
}
