import { advancedSettings } from '@/common/config/app'
import { appConfigLocation, serverSettings } from '@/common/config/server'
import { joinAddress, withQuery, type Query } from '@/common/http/address'
import { readJson } from '@/common/http/readJson'
import type { JsonReply } from '@/common/http/requestJson'
import { withShopKey } from '@/common/http/withShopKey'
import { lastStart } from '@/common/lastStart'
import { opensHome } from '@/common/opensHome'
import { reopenPage } from '@/common/reopenPage'
import { loadPictureAhead } from '@/common/tools/pictureSizes'
import { isRecord, list, record } from '@/common/tools/read'
import { firstProductLists, readProductSection } from '@/entities/ProductSection'
import { productQuery } from '@/services/woocommerce/productQuery'
import { layoutAddress, ownAddress } from '@/models/layoutAddress'

/*
 * This script stands in the page itself and runs while the app is still on its way. It asks the shop what the app asks
 * first, and loads the first pictures: a visitor sees products one answer of the shop earlier.
 */

const FIRST_PICTURES = 3
const { lang = advancedSettings.DefaultLanguage, lacksHomeCache } = lastStart()
const answers = new Map<string, Promise<JsonReply>>()

async function ask(address: string): Promise<JsonReply> {
  const reply = await fetch(address, { signal: AbortSignal.timeout(15_000) })
  return { status: reply.status, data: readJson(await reply.text()) }
}

function askShop(endPoint: string, query: Query): Promise<JsonReply> {
  const address = joinAddress(serverSettings.url, `wp-json/wc/${endPoint}`)
  const keyed = withShopKey(address, query, serverSettings)
  const answer = keyed.then((query) => ask(withQuery(address, query)))
  // The app tries again when a question gets no answer.
  answer.catch(() => undefined)
  answers.set(withQuery(address, query), answer)
  return answer
}

/** Answers with the first products of the home page. */
async function askForProducts(): Promise<JsonReply | undefined> {
  const hasCache = !serverSettings.lacksPlugin && !lacksHomeCache && import.meta.env.VITE_IS_WEB !== 'true'
  if (hasCache && advancedSettings.isCaching) {
    const home = await askShop('v2/plumo/cache', { lang })
    if (home.status !== 404) return home
  }
  if (!opensHome) return undefined
  const sections = firstProductLists(import.meta.env.VITE_LAYOUT).map(readProductSection)
  return sections.map((section) => askShop('v3/products', productQuery(section, lang)))[0]
}

/** Of the first list of products in an answer. */
function loadPictures(answer: unknown): void {
  const sections = list(record(answer).HorizonLayout).map((entry) => list(record(entry).data))
  const products = Array.isArray(answer) ? answer : (sections.find((data) => data.some(isRecord)) ?? [])
  for (const product of products.slice(0, FIRST_PICTURES)) loadPictureAhead(list(record(product).images)[0])
}

// Once the app runs, it takes care of all files but its first ones.
function checkStart() {
  const look = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]')
  if (!globalThis.hasStarted || !look?.sheet?.cssRules.length) void reopenPage()
}
if (document.readyState === 'complete') checkStart()
else addEventListener('load', checkStart)

// Many shops have one layout for all languages.
for (const address of new Set([layoutAddress(lang), ownAddress(appConfigLocation)])) {
  const layout = ask(address)
  layout.catch(() => undefined)
  answers.set(address, layout)
}
askForProducts()
  .then((reply) => loadPictures(reply?.data))
  .catch(() => undefined)
globalThis.pageAnswers = answers
