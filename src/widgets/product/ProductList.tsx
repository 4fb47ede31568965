import { observer } from 'mobx-react-lite'
import type { ComponentProps, ReactNode } from 'react'
import { S } from '@/messages/S'
import { Product } from '@/entities/Product'
import { Empty } from '@/kit/Empty'
import type { ListLayout } from '@/kit/list/LongList'
import { PagedItems } from '@/kit/list/PagedItems'
import { useRenewal } from '@/kit/page/useRenewal'
import { AsymmetricView } from './AsymmetricView'
import { PinterestCard } from './PinterestCard'
import { ProductCard } from './ProductCard'
import { ProductItemTileView } from './ProductItemTileView'
import { useSaleEnd } from './useSaleEnd'

export interface ProductListProps {
  /** The `list` of a `ProductModel`, or any other `PagedList` of products. */
  list: ComponentProps<typeof PagedItems<Product>>['list'] & {
    readonly page: number
    refresh(): Promise<void>
  }
  /** "card", "columns", "listTile", "horizontal" or "pinterest"; anything else is a grid of two columns, more on wide pages. */
  layout?: string | undefined
  ratioProductImage?: number
  /** Shows how much of the stock is sold. */
  showProgressBar?: boolean
  /** The page says whose products these are. */
  isOneStore?: boolean
  quietEnd?: boolean
  /** In place of "No Product". */
  empty?: ReactNode
}

const layouts: Record<string, ListLayout> = {
  card: { layout: 'grid', columns: 1, itemWidth: 360 },
  columns: { layout: 'grid', columns: 3, itemWidth: 180 },
  listTile: { layout: 'grid', columns: 1, itemWidth: 340 },
  pinterest: { layout: 'masonry', itemWidth: 220 },
}
const twoColumns: ListLayout = { layout: 'grid', itemWidth: 230 }

/**
 * Products page by page, in the layout that the shop or the shopper has chosen, in all states of the list. The page
 * around it scrolls, and refreshes it: `<Page onRefresh={list.refresh}>`.
 */
export const ProductList = observer(function ProductList({
  list,
  layout = '',
  empty = noProduct,
  quietEnd,
  ...look
}: ProductListProps) {
  // Of a long list, the shopper would lose their place.
  const renew = () => void (list.page === 1 && list.refresh())
  useRenewal(renew)
  useSaleEnd(list.items, renew)
  if (layout === 'horizontal')
    return <AsymmetricView list={list} empty={empty} placeholder={placeholder} {...look} />
  const render = (item: Product) => {
    if (layout === 'listTile')
      return <ProductItemTileView item={item} showProgressBar={look.showProgressBar} />
    if (layout === 'pinterest') return <PinterestCard item={item} showCart />
    return <ProductCard item={item} {...look} />
  }
  return (
    <PagedItems
      // Each layout begins at the top, with heights of its own.
      key={layout}
      list={list}
      {...(layouts[layout] ?? twoColumns)}
      quietEnd={quietEnd}
      empty={empty}
      placeholder={render(placeholder)}
    >
      {render}
    </PagedItems>
  )
})

const placeholder = Product.empty('0')

const NoProduct = observer(() => <Empty icon="shopping_bag" title={S.noProduct} />)
const noProduct = <NoProduct />
