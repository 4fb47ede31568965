import type { ComponentType } from 'react'
import { productLists } from '@/entities/ProductSection'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { entryView } from '@/kit/entryView'
import { lazyView } from '@/kit/loading/lazyView'
import { BannerAnimated } from './banners/BannerAnimated'
import { Banners } from './banners/Banners'
import { readBannerAnimated } from './banners/readBannerAnimated'
import { readBanners } from './banners/readBanners'
import { readBlogGrid } from './blog/readBlogGrid'
import { Categories } from './categories/Categories'
import { readCategories } from './categories/readCategories'
import { readHashtag } from './hashtag/readHashtag'
import { HeaderSearch } from './header/HeaderSearch'
import { HeaderText } from './header/HeaderText'
import { readHeaderSearch } from './header/readHeaderSearch'
import { readHeaderText } from './header/readHeaderText'
import { Logo } from './logo/Logo'
import { readLogo } from './logo/readLogo'
import { ProductListLayout } from './products/ProductListLayout'
import { readProductList, readSaleList } from './products/readProductList'
import { readRecentProducts } from './products/readRecentProducts'
import { RecentProducts } from './products/RecentProducts'
import { readFeaturedVendors } from './stores/readFeaturedVendors'
import { readStory } from './story/readStory'
import { readVertical } from './vertical/readVertical'
import { readVideo } from './video/readVideo'

/**
 * The kinds of home sections, by the `layout` of their entries in the layout document. Each has a reader, which turns
 * the entry into props, and the view that takes them. Only the views of the first screen are imported directly. All
 * others are lazy:
 *
 *     quote: entryView(readQuote, lazyView(async () => (await import('./quote/Quote')).Quote)),
 *
 * Entries of the "VerticalLayout" and the "VerticalLayouts" have the kind `vertical`, whatever their `layout` is.
 */
export const sections: Readonly<Record<string, ComponentType<{ entry: LayoutEntry }>>> = {
  logo: entryView(readLogo, Logo),
  header_text: entryView(readHeaderText, HeaderText),
  header_search: entryView(readHeaderSearch, HeaderSearch),
  ...Object.fromEntries(
    [...productLists].map((kind) => [kind, entryView(readProductList, ProductListLayout)]),
  ),
  bannerImage: entryView(readBanners, Banners),
  bannerAnimated: entryView(readBannerAnimated, BannerAnimated),
  category: entryView(readCategories, Categories),
  story: entryView(
    readStory,
    lazyView(async () => (await import('./story/StoryWidget')).StoryWidget),
  ),
  video: entryView(
    readVideo,
    lazyView(async () => (await import('./video/PlayerVideo')).PlayerVideo),
  ),
  instagram: entryView(
    readHashtag,
    lazyView(async () => (await import('./hashtag/InstagramItems')).InstagramItems),
  ),
  featuredVendors: entryView(
    readFeaturedVendors,
    lazyView(async () => (await import('./stores/FeaturedVendorsLayout')).FeaturedVendorsLayout),
  ),
  blog: entryView(
    readBlogGrid,
    lazyView(async () => (await import('./blog/BlogGrid')).BlogGrid),
  ),
  saleOff: entryView(readSaleList, ProductListLayout),
  recentView: entryView(readRecentProducts, RecentProducts),
  vertical: entryView(
    readVertical,
    lazyView(async () => (await import('./vertical/VerticalLayout')).VerticalLayout),
  ),
}
