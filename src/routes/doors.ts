import type { Category } from '@/entities/Category'
import { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import { Store } from '@/entities/Store'
import type { Navigator, PageOptions } from './Navigator'
import type { ProductsArguments, Routes } from './routes'
import { sideMenu } from './sideMenu'
import { VendeloNavigate } from './VendeloNavigate'

// The ways to the pages that many views lead to. Pages with a single way to them open with `pushNamed`.

interface Way extends PageOptions {
  /** The stack of the view that was tapped (`useNavigator`): in a tab, the tab bar then stays. */
  navigator?: Pick<Navigator, 'pushNamed'>
  /** The name of the `SharedPicture` that moves to the new page. */
  picture?: string
}

/** What the app has of a product shows until the shop has answered. */
export function openProduct(product: Pick<Product, 'id'>, { picture, ...way }: Way = {}): void {
  const known = product instanceof Product ? product : undefined
  open('/product-detail', { id: product.id, product: known, picture }, way)
}

export function openStore(store: Pick<Store, 'id'>, way: Way = {}): void {
  open('/store-detail', { id: store.id, store: store instanceof Store ? store : undefined }, way)
}

/** The shopper can swipe on to the `posts` that follow, or through the whole blog. */
export function openPost(
  { id }: { id: string },
  { picture, posts, fromBlog, ...way }: Way & Pick<Routes['/detail-blog'], 'posts' | 'fromBlog'> = {},
): void {
  open('/detail-blog', { id, posts, fromBlog, picture }, way)
}

export function openProducts(list: ProductsArguments): void {
  sideMenu.makeRoom()
  open('/products', list, {})
}

export function openCategory({ id, name }: Pick<Category, 'id' | 'name'>): void {
  openProducts({ category: id, title: name })
}

/** The whole list that a section of the home page shows the first products of. */
export function openSection(
  { name, category, tag, location, featured, onSale }: ProductSection,
  {
    showCountdown,
    ...shown
  }: Pick<ProductsArguments, 'products' | 'showCountdown' | 'countdownDuration'> = {},
): void {
  openProducts({
    ...shown,
    title: name,
    category,
    tag,
    location,
    featured,
    onSale,
    showCountdown: showCountdown && onSale,
  })
}

function open<N extends '/product-detail' | '/store-detail' | '/detail-blog' | '/products'>(
  name: N,
  args: Routes[N],
  { navigator = VendeloNavigate, ...options }: Omit<Way, 'picture'>,
): void {
  void navigator.pushNamed(name, args, options)
}
