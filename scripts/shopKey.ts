import type { Plugin } from 'vite'
import { joinAddress, withQuery } from '../src/common/http/address.ts'
import { signQuery } from '../src/common/http/oauth.ts'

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
  ['POST', 'products/batch', 'changes your products'],
] as const

/** Stops the build of an app whose key does more than show the catalogue: anybody can read the key out of the app. */
export function shopKey(): Plugin {
  let key: ShopKey | undefined
  return {
    name: 'shop-key',
    apply: 'build',
    configResolved({ env, mode }) {
      const { VITE_SHOP_URL: url, VITE_CONSUMER_KEY: consumerKey, VITE_CONSUMER_SECRET: consumerSecret } = env
      if (mode !== 'test' && url) key = { url, consumerKey, consumerSecret }
    },
    async buildStart() {
      const mistake =
        key && (await findMistakeOfKey(key).catch((error: unknown) => this.warn(noAnswer(error))))
      if (mistake) this.error(mistake)
    },
  }
}

const noAnswer = (error: unknown) =>
  `The shop hasn't said what VITE_CONSUMER_KEY can do, so see that it only reads the catalogue: ${String(error)}`

/** What is wrong with the key, in a sentence. Rejects when the shop doesn't tell. */
export async function findMistakeOfKey({ url, ...written }: ShopKey): Promise<string | undefined> {
  const keys = {
    consumerKey: written.consumerKey.replace(/^(ck_)?/, 'ck_'),
    consumerSecret: written.consumerSecret.replace(/^(cs_)?/, 'cs_'),
  }
  const ask = async (method: string, route: string) => {
    const address = joinAddress(url, `wp-json/wc/v3/${route}`)
    const query = address.startsWith('https:')
      ? { consumer_key: keys.consumerKey, consumer_secret: keys.consumerSecret }
      : signQuery(address, {}, keys, method)
    const signal = AbortSignal.timeout(20_000)
    const { ok, status } = await fetch(withQuery(address, query), { method, signal })
    if (!ok && status !== 401 && status !== 403) throw new Error(`${route} answers with status ${status}`)
    return ok
  }
  if (!(await ask('GET', 'products'))) return 'The shop refuses VITE_CONSUMER_KEY.'
  const answers = await Promise.all(secrets.map(([method, route]) => ask(method, route)))
  const abilities = secrets.filter((_, place) => answers[place]).map(([, , ability]) => ability)
  if (abilities.length === 0) return undefined
  return `VITE_CONSUMER_KEY ${abilities.join(', ')}, and anybody who has the app can take it. The README says how to make a key that only reads the catalogue.`
}
