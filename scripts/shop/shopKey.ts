import type { Plugin } from 'vite'
import { joinAddress, withQuery } from '../../src/common/http/address.ts'
import { withShopKey } from '../../src/common/http/withShopKey.ts'
import { record, text } from '../../src/common/tools/read.ts'
import { askShop } from './askShop.ts'

interface ShopKey {
  url: string
  consumerKey: string
  consumerSecret: string
}

/** What a key of the shop's owner opens, and the app's must not. */
const secrets = [
  ['GET', 'payment_gateways', 'reads the secrets of your payment gateways'],
  ['GET', 'customers', 'reads the names and addresses of your customers'],
  ['GET', 'orders', 'reads all orders'],
  // Without a product in it, this changes nothing.
  ['POST', 'products/batch', 'may write'],
] as const

/** Stops the build of an app whose key does more than show the catalogue: anybody can read the key out of the app. */
export function shopKey(): Plugin {
  let key: ShopKey | undefined
  return {
    name: 'shop-key',
    apply: 'build',
    configResolved({ env, envDir, mode }) {
      const { VITE_SHOP_URL: url, VITE_CONSUMER_KEY: consumerKey, VITE_CONSUMER_SECRET: consumerSecret } = env
      if (mode !== 'test' && envDir) key = { url, consumerKey, consumerSecret }
    },
    async buildStart() {
      const mistake =
        key && (await findMistakeOfKey(key).catch((error: unknown) => this.warn(noAnswer(error))))
      if (mistake) this.error(mistake)
    },
  }
}

const noAnswer = (error: unknown) =>
  `Your shop hasn't answered, so nobody has checked VITE_SHOP_URL, and whether VITE_CONSUMER_KEY only reads the catalogue: ${String(error)}`

/** What is wrong with the key or the shop's address, in a sentence. Rejects when the shop doesn't tell. */
export async function findMistakeOfKey(key: ShopKey): Promise<string | undefined> {
  const { url } = key
  if (!url) throw new Error('VITE_SHOP_URL is empty')
  const ask = async (method: string, route: string) => {
    const address = joinAddress(url, `wp-json/wc/v3/${route}`)
    const query = await withShopKey(address, {}, key, method)
    return askShop(withQuery(address, query), method)
  }
  const products = await ask('GET', 'products')
  const mistake = findMistakeOfAddress(url, products)
  if (mistake) return mistake
  const home = await askHome(url)
  // WordPress sends on who opens a page with or without "www.", but not who asks its API. Any other difference can be right: a
  // proxy or a website of its own may stand before WordPress.
  if (differsByWww(url, home)) return findOtherAddress(url, home.replace(/^http:/, new URL(url).protocol))
  if (!isAllowed(products)) {
    // Over http the shop wants its own name for its address signed with the key.
    const otherAddress = url.startsWith('http:') && findOtherAddress(url, home)
    if (otherAddress) return otherAddress
    const { message } = record(await products.json())
    return `The shop refuses VITE_CONSUMER_KEY with VITE_CONSUMER_SECRET: "${text(message)}" Copy both anew, or make a new key as the README says.`
  }
  const questions = secrets.map(async ([method, route]) => {
    const reply = await ask(method, route)
    // A key for reading gets a 401. With a 403 it may write, though not products.
    return isAllowed(reply) || (method === 'POST' && reply.status === 403)
  })
  const allowed = await Promise.all(questions)
  const abilities = secrets.filter((_, place) => allowed[place]).map(([, , ability]) => ability)
  if (abilities.length === 0) return undefined
  return `VITE_CONSUMER_KEY ${abilities.join(', ')}, and anybody who has the app can take it. The README says how to make a key that only reads the catalogue.`
}

function findMistakeOfAddress(url: string, reply: Response): string | undefined {
  if (reply.status === 404 || (reply.ok && !isJson(reply))) {
    return `There is no WooCommerce at ${url}. VITE_SHOP_URL must be the "Site Address" of WordPress's page Settings, General; and on the page Settings, Permalinks, the structure can't be "Plain".`
  }
  // What the app sends, such as a cart, would get lost on the way to another address.
  return findOtherAddress(url, reply.redirected ? reply.url : url)
}

function findOtherAddress(url: string, home: string): string | undefined {
  const { origin } = new URL(home)
  return origin === new URL(url).origin
    ? undefined
    : `Your shop answers at ${origin}: write that into VITE_SHOP_URL.`
}

/** Asks the shop for its "Site Address". */
async function askHome(url: string): Promise<string> {
  const answer = await askShop(joinAddress(url, 'wp-json/?_fields=home'))
    .then((reply) => reply.json())
    .catch(() => undefined)
  const home = text(record(answer).home)
  if (home && URL.canParse(home)) return home
  // A shop that closes its API to strangers still sends them on from its pages.
  const page = await askShop(url).catch(() => undefined)
  return page?.url || url
}

function differsByWww(url: string, home: string): boolean {
  const [host, ownHost] = [new URL(url).host, new URL(home).host]
  return host === `www.${ownHost}` || ownHost === `www.${host}`
}

/** Throws when the answer doesn't tell, such as that of a firewall. */
function isAllowed(reply: Response): boolean {
  const { ok, status } = reply
  if (!isJson(reply) || (!ok && status !== 401 && status !== 403)) throw new Error(`its status is ${status}`)
  return ok
}

const isJson = ({ headers }: Response) => headers.get('Content-Type')?.includes('json') ?? false
