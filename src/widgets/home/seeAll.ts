import { flag, text } from '@/common/tools/read'
import type { CategoryModel } from '@/models/CategoryModel'
import type { Product } from '@/entities/Product'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { ProductModel } from '@/models/ProductModel'
import { VendeloNavigate } from '@/routes'
import { countsDown, saleTimeLeft } from './products/saleTimeLeft'

/** Opens what a section shows the first of: the parts of its category where there are any, else the whole list. */
export function seeAll(
  config: LayoutEntry,
  { categoryList }: CategoryModel,
  products: readonly Product[] = [],
): void {
  const id = text(config.category)
  const onSale = config.layout === 'saleOff' || flag(config.onSale)
  if (!onSale && categoryList?.some(({ parent }) => parent === id)) {
    void VendeloNavigate.pushNamed('/category', { parentCategoryId: id, layout: 'grid' })
    return
  }
  ProductModel.showList({
    config: { ...config, onSale },
    products,
    showCountdown: countsDown(config),
    countdownDuration: saleTimeLeft(products),
  })
}
