import type { JsonReply } from '@/common/http/requestJson'

/** What `src/page.ts` has asked the shop before the app was there, by the question's address without the key. */
export type PageAnswers = Map<string, Promise<JsonReply>>

declare global {
  var pageAnswers: Promise<PageAnswers> | undefined
}

/** For so long, in milliseconds since the page was opened, they tell how it is now. */
const LIFETIME = 60_000

/** Takes such an answer: whoever asks again wants a new one. */
export async function takePageAnswer(question: string): Promise<JsonReply | undefined> {
  if (performance.now() > LIFETIME) return undefined
  const answers = await globalThis.pageAnswers
  const answer = answers?.get(question)
  answers?.delete(question)
  return answer
}
