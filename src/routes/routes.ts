import type { BlogNews } from '@/entities/BlogNews'
import type { Order } from '@/entities/Order'
import type { Product } from '@/entities/Product'
import type { Store } from '@/entities/Store'
import type { User } from '@/entities/User'

/**
 * The pages that open by name, each with its arguments: they are the props of its screen.
 * A page that opens from an address gets the id alone, so the record is always optional.
 */
export interface Routes {
  '/dashboard': NoArguments
  /** From the cart the page closes with the user; `onLoggedIn` replaces its own way on. */
  '/login': { fromCart?: boolean; onLoggedIn?: () => void }
  /** From the login page it closes with the user, and that page leads on. */
  '/register': { fromLogin?: boolean }
  '/products': ProductsArguments
  '/wishlist': NoArguments
  '/checkout': NoArguments
  /** Confirms an order. Without one it is that whose confirmation was open before a reload. */
  '/order-received': { order?: Order }
  '/orders': NoArguments
  /** `ofStore`: others have ordered it from the shopper's store. */
  '/order-detail': { id: string; order?: Order; ofStore?: boolean; picture?: string }
  '/blogs': { category?: string }
  /** From the cart the page closes with the code of the chosen coupon; else it saves that for later. */
  '/coupons': { code?: string; isFromCart?: boolean }
  '/notify': NoArguments
  '/category': { parentCategoryId?: string; layout?: string }
  '/cart': { isModal?: boolean }
  '/search': SearchArguments
  '/profile': NoArguments
  '/update-user': NoArguments
  '/vendors': NoArguments
  '/create-product': NoArguments
  '/product-sell': NoArguments
  '/vendor-orders': NoArguments
  '/list-chat': NoArguments
  /** The chat with one person; without an address, the shopper's chat with the shop. */
  '/chat': { email?: string; name?: string }
  '/map': NoArguments
  '/home-search': NoArguments
  '/category-search': NoArguments
  '/product-detail': { id: string; product?: Product; picture?: string }
  '/store-detail': { id: string; store?: Store }
  /** The shopper can swipe on through the `posts` that follow, or through the whole blog. */
  '/detail-blog': { id: string; posts?: readonly BlogNews[]; fromBlog?: boolean; picture?: string }
}

export interface ProductsArguments extends ListArguments {
  title?: string
  showCountdown?: boolean
  /** Milliseconds left of the sale. */
  countdownDuration?: number
  /** What is known of the list already. */
  products?: readonly Product[]
}

/** What a list is filtered by, as its address says it. `filterOf` reads it. */
export interface ListArguments {
  category?: string
  tag?: string
  location?: string
  featured?: boolean
  onSale?: boolean
  minPrice?: number
  maxPrice?: number
  /** The id and the slug of an attribute, and the ids of its terms: "1 pa_color 4 5". */
  attribute?: string
  order?: string
}

/** A search that is to be done at once. */
export interface SearchArguments extends ListArguments {
  text?: string
}

/** What a page answers when it closes. */
interface RouteResults {
  '/login': User
  '/register': User
  '/coupons': string
}

export type RouteName = keyof Routes
type NoArguments = Record<never, never>

export type RouteResult<N extends RouteName> = N extends keyof RouteResults ? RouteResults[N] : unknown
