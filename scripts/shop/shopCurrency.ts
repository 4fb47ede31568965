import type { Plugin } from 'vite'
import { joinAddress } from '../../src/common/http/address.ts'
import { list, record, text } from '../../src/common/tools/read.ts'
import { askShop } from './askShop.ts'

/**
 * Warns when the app would write "$" before the shop's euros. No more than that: some shops answer each visitor in their
 * own currency.
 */
export function shopCurrency(): Plugin {
  let settings: Record<string, string> | undefined
  return {
    name: 'shop-currency',
    apply: 'build',
    configResolved({ env, envDir, mode }) {
      if (mode !== 'test' && envDir) settings = env
    },
    async buildStart() {
      const warning = settings && (await findOtherCurrency(settings))
      if (warning) this.warn(warning)
    },
  }
}

/** Asks the shop in which currency its website names the prices. A shop that doesn't answer is left to `shopKey`. */
export async function findOtherCurrency(settings: Record<string, string>): Promise<string | undefined> {
  const { VITE_SHOP_URL: url = '', VITE_CURRENCY: currency } = settings
  const address = joinAddress(url, 'wp-json/wc/store/v1/products?per_page=1&_fields=prices')
  const products = await askShop(address)
    .then((reply) => reply.json())
    .catch(() => [])
  const code = text(record(record(list(products)[0]).prices).currency_code)
  return code && code !== currency
    ? `VITE_CURRENCY is ${currency}, but your shop's prices are in ${code}.`
    : undefined
}
