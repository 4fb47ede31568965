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

/** Opens one product, or a list of several. Answers whether there was any. */
export async function showOffer(ids: readonly string[]): Promise<boolean> {
  if (ids.length === 0) return false
  const found = await whileBusy(Promise.all(ids.map((id) => Services.getProduct(id).catch(leaveOut))))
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
