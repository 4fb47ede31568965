import type { ComponentType } from 'react'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { entryView } from '@/kit/entryView'
import { HeaderSearch } from './header/HeaderSearch'
import { HeaderText } from './header/HeaderText'
import { readHeaderSearch } from './header/readHeaderSearch'
import { readHeaderText } from './header/readHeaderText'
import { Logo } from './logo/Logo'
import { readLogo } from './logo/readLogo'
import { ProductListLayout } from './products/ProductListLayout'
import { readProductList, readSaleList } from './products/readProductList'
import { RecentProducts } from './products/RecentProducts'
import { readRecentProducts } from './products/readRecentProducts'

/**
 * The kinds of sections of the home page, by the `layout` of their entries in the layout document: how an entry is
 * read, and the view that shows it. The first screen has `logo`, the headers and product lists at hand. The view of
 * any other kind loads when it is needed, its reader doesn't:
 *
 *     video: entryView(readVideo, lazyView(async () => (await import('./video/Video')).Video)),
 *
 * Entries of the "VerticalLayout" and the "VerticalLayouts" have the kind `vertical`, whatever their `layout` is.
 * Keep each kind on one line: git then merges the lines that several people add (`.gitattributes`).
 */
export const sections: Readonly<Record<string, ComponentType<{ entry: LayoutEntry }>>> = {
  logo: entryView(readLogo, Logo),
  header_text: entryView(readHeaderText, HeaderText),
  header_search: entryView(readHeaderSearch, HeaderSearch),
  twoColumn: entryView(readProductList, ProductListLayout),
  threeColumn: entryView(readProductList, ProductListLayout),
  fourColumn: entryView(readProductList, ProductListLayout),
  card: entryView(readProductList, ProductListLayout),
  staggered: entryView(readProductList, ProductListLayout),
  listTile: entryView(readProductList, ProductListLayout),
  saleOff: entryView(readSaleList, ProductListLayout),
  recentView: entryView(readRecentProducts, RecentProducts),
}
