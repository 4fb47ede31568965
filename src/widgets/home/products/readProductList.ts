import { saleCountdownSettings } from '@/common/config'
import { filledText, flag, number, type JsonRecord } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import { readProductSection, type ProductSection } from '@/entities/ProductSection'
import { readCachedProducts } from '@/models/HomeProducts'

export interface ProductListProps {
  /** Which products the list shows. Its `layout` says how, and its `name` is the title. */
  readonly section: ProductSection
  /** Products that are known before the shop is asked. */
  readonly cached?: Product[]
  /** The address of a picture above the title. */
  readonly image?: string
  /** A scrolled row comes to rest at the start of a card. */
  readonly isSnapping: boolean
  /** How wide a large card is, in pixels. */
  readonly imageWidth?: number
  /** The cards show how much of the stock is sold. */
  readonly showSaleBar?: boolean
  /** Shows the time until the sale ends. */
  readonly showCountdown?: boolean
}

export function readProductList(entry: JsonRecord): ProductListProps {
  return {
    section: readProductSection(entry),
    cached: readCachedProducts(entry),
    image: filledText(entry.image),
    isSnapping: flag(entry.isSnapping) ?? false,
    imageWidth: number(entry.imageWidth),
  }
}

export function readSaleList(entry: JsonRecord): ProductListProps {
  return {
    ...readProductList(entry),
    showSaleBar: true,
    showCountdown: flag(entry.showCountDown) ?? saleCountdownSettings.ShowCountDown,
  }
}
