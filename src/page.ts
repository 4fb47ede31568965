import { advancedSettings } from '@/common/config/app'
import { serverSettings } from '@/common/config/server'
import { joinAddress, withQuery, type Query } from '@/common/http/address'
import { withShopKey } from '@/common/http/withShopKey'
import { readJson } from '@/common/http/readJson'
import type { JsonReply } from '@/common/http/requestJson'
import { lastStart } from '@/common/lastStart'
import { loadPictureAhead } from '@/common/tools/pictureSizes'
import { isRecord, list, record } from '@/common/tools/read'
import { firstProductLists, readProductSection } from '@/entities/ProductSection'
import '@/services/woocommerce/pageAnswers'
import { productQuery } from '@/services/woocommerce/productQuery'

/*
 * This script stands in the page itself and runs while the app is still on its way. It asks the shop what the app asks
 * first, and loads the first pictures: a visitor sees products one answer of the shop earlier.
 */

const FIRST_PICTURES = 3

type Question = readonly [endPoint: string, query: Query]

function findQuestions(): Question[] {
  const { lang = advancedSettings.DefaultLanguage, lacksHomeCache } = lastStart()
  const hasCache = !serverSettings.lacksPlugin && !lacksHomeCache && import.meta.env.VITE_IS_WEB !== 'true'
  if (hasCache && advancedSettings.isCaching) return [['v2/plumo/cache', { lang }]]
  const sections = firstProductLists(import.meta.env.VITE_LAYOUT ?? []).map(readProductSection)
  return sections.map((section) => ['v3/products', productQuery(section, lang)])
}

async function ask(address: string, query: Query): Promise<JsonReply> {
  const signal = AbortSignal.timeout(15_000)
  const keyed = await withShopKey(address, query, serverSettings)
  const reply = await fetch(withQuery(address, keyed), { signal })
  return { status: reply.status, data: readJson(await reply.text()) }
}

/** Of the first list of products in an answer. */
function loadPictures(answer: unknown): void {
  const sections = list(record(answer).HorizonLayout).map((entry) => list(record(entry).data))
  const products = Array.isArray(answer) ? answer : (sections.find((data) => data.some(isRecord)) ?? [])
  for (const product of products.slice(0, FIRST_PICTURES)) loadPictureAhead(list(record(product).images)[0])
}

const answers = findQuestions().map(([endPoint, query]) => {
  const address = joinAddress(serverSettings.url, `wp-json/wc/${endPoint}`)
  return [withQuery(address, query), ask(address, query)] as const
})
// The app tries again when a question gets no answer.
for (const [place, [, answer]] of answers.entries())
  answer.then(({ data }) => place === 0 && loadPictures(data)).catch(() => undefined)
globalThis.pageAnswers = new Map(answers)
