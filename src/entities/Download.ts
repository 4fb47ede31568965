import { plainText } from '@/common/tools/decodeText'
import { record, text } from '@/common/tools/read'

/** A file that the shopper has paid for. */
export interface Download {
  /** Of the product, or of the variation that was bought. */
  readonly productId: string
  readonly orderId: string
  readonly name: string
  /** An address that only the buyer is told. */
  readonly url: string
}

/** `undefined` for what has no address. */
export function readDownload(json: unknown): Download | undefined {
  const from = record(json)
  const url = text(from.download_url)
  return url
    ? {
        productId: text(from.product_id) ?? '',
        orderId: text(from.order_id) ?? '',
        name: plainText(text(from.download_name) ?? ''),
        url,
      }
    : undefined
}
