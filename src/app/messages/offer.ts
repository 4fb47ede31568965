import { printLog } from '@/common/log'
import { text, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { ProductModel } from '@/models/ProductModel'
import { VendeloNavigate } from '@/routes'
import { Services } from '@/services/Services'
import { whileBusy } from '@/kit/whileBusy'

interface Offer {
  ids: readonly string[]
  category: string
}

/** The category of offers that name none. */
const USUAL_CATEGORY = '15'

/** The products that a message names: `{ products: '12, 15', category: '3' }`. Whatever is no id is left out. */
export function readOffer({ products, category }: JsonRecord): Offer | undefined {
  const ids = (text(products) ?? '')
    .split(',')
    .map((id) => id.trim())
    .filter(isId)
  if (ids.length === 0) return undefined
  const named = text(category)?.trim() ?? ''
  return { ids: [...new Set(ids)], category: isId(named) ? named : USUAL_CATEGORY }
}

/** Opens one product, or a list of several. Answers whether there was any. */
export async function showOffer({ ids, category }: Offer): Promise<boolean> {
  const found = await whileBusy(Promise.all(ids.map((id) => Services.getProduct(id).catch(leaveOut))))
  const products = found.filter((product) => product !== undefined)
  const [product, ...others] = products
  if (!product) return false
  if (others.length > 0) ProductModel.showList({ config: { category, name: S.hotOffers }, products })
  else void VendeloNavigate.pushNamed('/product-detail', { id: product.id, product }, { style: 'dialog' })
  return true
}

const isId = (written: string) => /^\d+$/.test(written)

function leaveOut(error: unknown): undefined {
  printLog(`[offer] a product is missing: ${String(error)}`)
}
