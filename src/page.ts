import { asksForHomePage } from '@/common/companionPlugin'
import { advancedSettings } from '@/common/config/app'
import { appConfigLocation, serverSettings } from '@/common/config/server'
import { joinAddress, withQuery, type Query } from '@/common/http/address'
import { asksForJson, fetchReply } from '@/common/http/fetchReply'
import type { JsonReply } from '@/common/http/requestJson'
import { withShopKey } from '@/common/http/withShopKey'
import { lastStart } from '@/common/lastStart'
import { moveToShop } from '@/common/moveToShop'
import { opensHome } from '@/common/opensHome'
import { watchStart } from '@/common/reopenPage'
import { loadPictureAhead } from '@/common/tools/pictureSizes'
import { isRecord, list, record } from '@/common/tools/read'
import { firstProductLists, readProductSection } from '@/entities/ProductSection'
import { productQuery } from '@/services/woocommerce/productQuery'
import { layoutAddress, ownAddress } from '@/models/layoutAddress'

/*
 * This script stands in the page itself and runs while the app is still on its way. It asks the shop what the app asks
 * first, and loads the first pictures: a visitor sees products one answer of the shop earlier. And it opens the page anew
 * if the app doesn't come, or at the shop's own address where that is another one.
 */

const FIRST_PICTURES = 3
const { lang = advancedSettings.DefaultLanguage } = lastStart()
const answers = new Map<string, Promise<JsonReply>>()

/** `keyed` is the same address with the shop's key, where it needs one. */
function ask(address: string, keyed: string | Promise<string> = address): Promise<JsonReply> {
  const answer = Promise.resolve(keyed).then((address) => fetchReply(address, { headers: asksForJson }))
  // The app tries again when a question gets no answer.
  answer.catch(() => undefined)
  answers.set(address, answer)
  return answer
}

function askShop(endPoint: string, query: Query): Promise<JsonReply> {
  const address = joinAddress(serverSettings.url, `wp-json/wc/${endPoint}`)
  const keyed = withShopKey(address, query, serverSettings).then((query) => withQuery(address, query))
  return ask(withQuery(address, query), keyed)
}

/** Answers with the first products of the home page. */
async function askForProducts(): Promise<JsonReply | undefined> {
  if (asksForHomePage()) {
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

globalThis.pageAnswers = answers
// To open the page anew would stop it on its way to another address.
if (!moveToShop()) {
  // Many shops have one layout for all languages.
  for (const address of new Set([layoutAddress(lang), ownAddress(appConfigLocation)])) void ask(address)
  askForProducts()
    .then((reply) => loadPictures(reply?.data))
    .catch(() => undefined)
  watchStart()
}
