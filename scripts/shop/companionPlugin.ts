import { loadEnv, type Plugin } from 'vite'
import { joinAddress } from '../../src/common/http/address.ts'
import { askShop } from './askShop.ts'

/**
 * Tells the app whether its shop has the companion plugin. The app asks for that by itself, too, but the answer would
 * come too late for a first visit: it would offer to sign in where nobody can.
 */
export function companionPlugin(): Plugin {
  let obstacle: 'missing' | 'closed' | undefined
  return {
    name: 'companion-plugin',
    apply: 'build',
    async config({ envDir }, { mode }) {
      if (mode === 'test' || !envDir) return undefined
      const { VITE_SHOP_URL: url = '', VITE_SHOP_TYPE: type } = loadEnv(mode, envDir, 'VITE_')
      obstacle = await findObstacle(url).catch(() => undefined)
      if (obstacle === 'missing' && type === 'wcfm') {
        throw new Error(
          'VITE_SHOP_TYPE is "wcfm", and only the companion plugin, which your shop lacks, tells the app of its stores. Write "woo" to sell without them.',
        )
      }
      return { define: { 'import.meta.env.VITE_LACKS_PLUGIN': JSON.stringify(obstacle ? 'yes' : '') } }
    },
    buildStart() {
      if (obstacle === 'closed')
        this.warn(
          'Your shop closes WordPress\'s API to strangers, perhaps by a security plugin: nobody can sign in to the app, and orders are made on your website. For more than that, open "/wp-json/api/" to all.',
        )
    },
  }
}

/** Why the app can't ask the companion plugin, if so. Rejects when the shop doesn't tell. */
export async function findObstacle(url: string): Promise<'missing' | 'closed' | undefined> {
  const address = joinAddress(url, 'wp-json/api/plumo_user/get_currency_rates')
  const reply = await askShop(address)
  const { code } = await reply.json()
  if (code === 'rest_no_route') return 'missing'
  return code && [401, 403].includes(reply.status) ? 'closed' : undefined
}
