import { within } from '@/common/http/within'
import { printLog } from '@/common/log'
import { text, type JsonRecord } from '@/common/tools/read'
import { Services } from '@/services/Services'
import { openProduct, VendeloNavigate } from '@/routes'
import { whileBusy } from '@/kit/whileBusy'
import { OfferScreen } from '@/screens/products/OfferScreen'

/** The ids of the products that a message names: `{ products: '12, 15' }`. Whatever is no id is left out. */
export function readOffer({ products }: JsonRecord): string[] {
  const ids = (text(products) ?? '').split(',').map((id) => id.trim())
  return [...new Set(ids)].filter((id) => /^\d+$/.test(id))
}

/** A message brings many shoppers at once, and a busy shop mustn't keep the app covered, in milliseconds. */
const PRODUCT_TIMEOUT = 10_000

/** Opens one product, or a list of several. Answers whether there was any. */
export async function showOffer(ids: readonly string[], lang: string): Promise<boolean> {
  const [id, ...more] = ids
  if (id === undefined) return false
  // Its page says by itself that it is on its way, gone, or worth another try.
  if (more.length === 0) {
    openProduct({ id }, { style: 'dialog' })
    return true
  }
  const ask = (one: string) => within(PRODUCT_TIMEOUT, Services.getProduct(one, { lang })).catch(leaveOut)
  const found = await whileBusy(Promise.all(ids.map(ask)))
  const products = found.filter((product) => product !== undefined)
  const [product, ...others] = products
  if (!product) return false
  if (others.length > 0) void VendeloNavigate.push(() => <OfferScreen products={products} />)
  else openProduct(product, { style: 'dialog' })
  return true
}

function leaveOut(error: unknown): undefined {
  printLog(`[offer] a product is missing: ${String(error)}`)
}
