import { loadEnv, type Plugin } from 'vite'
import { joinAddress } from '../../src/common/http/address.ts'
import { askShop } from './askShop.ts'

/**
 * Tells the app whether its shop has the companion plugin. The app asks for that by itself, too, but the answer would
 * come too late for a first visit: it would offer to sign in where nobody can.
 */
export function companionPlugin(): Plugin {
  return {
    name: 'companion-plugin',
    apply: 'build',
    async config({ envDir }, { mode }) {
      if (mode === 'test' || !envDir) return undefined
      const { VITE_SHOP_URL: url = '', VITE_SHOP_TYPE: type } = loadEnv(mode, envDir, 'VITE_')
      const isMissing = await lacksPlugin(url).catch(() => false)
      if (isMissing && type === 'wcfm') {
        throw new Error(
          'VITE_SHOP_TYPE is "wcfm", and only the companion plugin, which your shop lacks, tells the app of its stores. Write "woo" to sell without them.',
        )
      }
      return { define: { 'import.meta.env.VITE_LACKS_PLUGIN': JSON.stringify(isMissing ? 'yes' : '') } }
    },
  }
}

/** Rejects when the shop doesn't tell. */
export async function lacksPlugin(url: string): Promise<boolean> {
  const address = joinAddress(url, 'wp-json/api/plumo_user/get_currency_rates')
  const reply = await askShop(address)
  const { code } = await reply.json()
  // A security plugin may close WordPress's API to strangers, and the companion plugin with it.
  return code === 'rest_no_route' || (Boolean(code) && [401, 403].includes(reply.status))
}
