import type { Position } from '@/common/readPosition'
import type { JsonRecord } from '@/common/tools/read'
import type { AfterShip } from '@/entities/AfterShip'
import type { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'
import type { Booking, BookingRules } from '@/entities/BookingRules'
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { CartLine } from '@/entities/CartLine'
import type { Category } from '@/entities/Category'
import type { Confirmation } from '@/entities/Confirmation'
import type { Coupons } from '@/entities/Coupon'
import type { Discount } from '@/entities/Discount'
import type { Download } from '@/entities/Download'
import type { FilterAttribute } from '@/entities/FilterAttribute'
import type { HashtagPost } from '@/entities/HashtagPost'
import type { LocationResult, NearbyPlace } from '@/entities/LocationResult'
import type { Order } from '@/entities/Order'
import type { OrderNote } from '@/entities/OrderNote'
import type { PaymentMethod } from '@/entities/PaymentMethod'
import type { Point } from '@/entities/Point'
import type { Prediction } from '@/entities/Prediction'
import type { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import type { ProductVariation } from '@/entities/ProductVariation'
import type { NewAccount, OfferRequest, ProductQuery, ProductSearch, Shopper } from '@/entities/requests'
import type { Review } from '@/entities/Review'
import type { ShippingMethod } from '@/entities/ShippingMethod'
import type { Store } from '@/entities/Store'
import type { SubAttribute } from '@/entities/SubAttribute'
import type { Tag } from '@/entities/Tag'
import type { Tax } from '@/entities/Tax'
import type { User } from '@/entities/User'
import type { UserPoints } from '@/entities/UserPoints'

/** Every operation of a shop. A failed one rejects with a `ShopError` whose message the shopper can read. */
export interface BaseServices extends AccountServices, CatalogueServices, CheckoutServices, OrderServices {
  /** The shop's country list as it is sent and stored, fit for `readCountries`. */
  getCountries(): Promise<readonly unknown[]>
  getStatesByCountryId(countryCode: string): Promise<readonly unknown[]>
  /** Places that match what was typed, those around `near` first; empty when the place service gives none. */
  getAutoCompletePlaces(term: string, sessionToken: string, near?: Position): Promise<Prediction[]>
  /** The place with its position, or as it was when the place service doesn't know it. */
  getPlaceDetail(place: Prediction, sessionToken: string): Promise<Prediction>
  /** The address at a place; `undefined` where there is none, as on the sea. */
  getAddressAt(position: Position): Promise<LocationResult | undefined>
  getNearbyPlaces(position: Position): Promise<NearbyPlace[]>

  /** A page of the blog, newest posts first; empty past the last one. */
  getBlogs(request: { page: number; categories?: string; lang?: string; isFresh?: boolean }): Promise<Blog[]>
  /** `undefined` when there is no such post. */
  getBlog(id: string): Promise<BlogNews | undefined>
  /** The posts of a blog section of the layout configuration; empty past the last page. */
  fetchBlogLayout(request: BlogRequest): Promise<BlogNews[]>
  /** A page of the shop's site; `undefined` when there is none of that id. */
  getPageById(id: number | string): Promise<BlogNews | undefined>

  getFeaturedStores(): Promise<Store[]>
  /** A page of the stores, as large as the marketplace makes it without `size`. */
  searchStores(request: { keyword?: string; page?: number; size?: number }): Promise<Store[]>
  getStoreInfo(id: string): Promise<Store | undefined>
  getProductsByStore(request: { storeId: string; page?: number }): Promise<Product[]>
  getReviewsStore(request: { storeId: string }): Promise<Review[]>
  /** The stores around a place, each with its position. */
  getNearbyStores(place: Prediction): Promise<Store[]>
  createProduct(cookie: string, product: JsonRecord): Promise<Product>
  getOwnProducts(cookie: string, request: { page?: number }): Promise<Product[]>
  getVendorOrders(request: { userModel: Shopper; page?: number }): Promise<Order[]>
  getVendorOrder(request: { userModel: Shopper; id: string }): Promise<Order>

  /** The newest pictures of a hashtag on Instagram. Most of the time it refuses to tell. */
  getHashtagPosts(tag: string): Promise<HashtagPost[]>
  /**
   * Has the receiver told of the latest chat message, who may not have the app open. `idToken` is the cloud's word for
   * the sender.
   */
  pushNotification(notice: { receiverEmail: string; idToken: string }): Promise<void>
}

interface AccountServices {
  login(account: { username: string; password: string }): Promise<User>
  loginFacebook(proof: { token: string }): Promise<User>
  loginGoogle(proof: { token: string }): Promise<User>
  loginApple(proof: { token: string }): Promise<User>
  /** `token` is the verified phone number, `idToken` the proof that it was verified. */
  loginSMS(proof: { token: string; idToken: string }): Promise<User>
  createUser(account: NewAccount): Promise<User>
  /** From then on the shop accepts the cookie no more. */
  logout(cookie: string): Promise<void>
  /** The same page of the shop's website, at an address that signs the shopper in there, once. */
  getOwnPageUrl(page: string, cookie: string): Promise<string>
  /** `undefined` when the shop no longer accepts the cookie. */
  getUserInfo(cookie: string): Promise<User | undefined>
  /** The changed profile as the shop sends it. */
  updateUserInfo(changes: JsonRecord, cookie: string): Promise<JsonRecord>
  /** Has the shop send a link for a new password; rejects when it refuses. */
  submitForgotPassword(request: { data: { user_login: string } }): Promise<void>
  /** The balance of points, with everything that has changed it. */
  getUserPoints(user: User): Promise<UserPoints>
  /** What the shop knows of a customer, "billing" and "shipping" among it. */
  getCustomerInfo(user: User): Promise<JsonRecord | undefined>
}

interface CatalogueServices {
  /** Kept for some hours, as are tags, attributes, countries and rates; `isFresh` asks the shop again. */
  getCategories(request?: { lang?: string; isFresh?: boolean }): Promise<Category[]>
  getTags(request?: { lang?: string }): Promise<Tag[]>
  getFilterAttributes(): Promise<FilterAttribute[]>
  /** The terms of an attribute, or those of them that a product has. */
  getSubAttributes(request: {
    id: string
    productId?: string
    lang?: string | undefined
  }): Promise<SubAttribute[]>
  /** What the dearest product costs. */
  getHighestPrice(): Promise<number>
  /**
   * The products of a section of the home page, with those that are hidden from the catalogue: without them a full page would
   * look like the last. `isFresh` asks the shop in any case.
   */
  fetchProductsLayout(request: {
    config: ProductSection
    lang?: string
    isFresh?: boolean
  }): Promise<Product[]>
  /** A page of 20 products; a shorter one is the last. */
  fetchProductsByCategory(query: ProductQuery): Promise<Product[]>
  searchProducts(search: ProductSearch): Promise<Product[]>
  /** As the shop has it, or had it a minute ago; `isFresh` asks in any case. */
  getProduct(id: string, request?: OfferRequest): Promise<Product>
  /** With `ids`, those of a product's variations are enough. */
  getProductVariations(
    product: { id: string },
    request?: OfferRequest & { ids?: readonly string[] | undefined },
  ): Promise<ProductVariation[]>
  getBookingRules(product: { id: string }): Promise<BookingRules>
  /** What the shop says that a booking costs, or why it can't be had. Nothing is booked. */
  getBookingCost(product: { id: string }, booking: Booking): Promise<string>
  /** A layout configuration with the products of its sections; nothing where the shop keeps none. */
  getHomeCache(lang: string): Promise<JsonRecord | undefined>
  /** The same as the shop answered at the last visit. */
  getLastHomeCache(lang: string): Promise<JsonRecord | undefined>
}

interface CheckoutServices {
  /** Never empty: a cart that can't be shipped is refused. `lines` are those of one store, if not all. */
  getShippingMethods(request: {
    cartModel: OrderedCart
    lines?: readonly CartLine[]
  }): Promise<ShippingMethod[]>
  getPaymentMethods(request: { cartModel: OrderedCart }): Promise<PaymentMethod[]>
  getTaxes(cartModel: OrderedCart): Promise<{ items: Tax[]; total: number }>
  /** Whether `getCoupons` has any. Many shops keep their codes from the app. */
  hasCoupons(): Promise<boolean>
  /** Those for everybody, and the shopper's own. */
  getCoupons(user: User | undefined): Promise<Coupons>
  /** What a coupon takes off the cart; rejects in the shop's words when the coupon doesn't fit. */
  getDiscount(request: { cartModel: OrderedCart; couponCode: string }): Promise<Discount>
  /** The address of the shop's own checkout page for an order body. */
  getCheckoutUrl(order: JsonRecord, lang: string): Promise<string>
  /** Reads the page of the website that confirms an order. */
  getConfirmation(page: string): Promise<Confirmation>
  /** Puts these lines of the cart in the place of all that is in the website's. */
  syncCartToWebsite(cartModel: OrderedCart, lines: readonly CartLine[]): Promise<void>
  /** The lines of the website's cart: "product", "quantity", perhaps "variation", and "choices" where the shop tells them. */
  getCartInfo(cookie: string): Promise<readonly unknown[]>
  /** Rates by upper-case currency code. */
  getCurrencyRate(): Promise<Record<string, number>>
  /** None where the shop has no points any more. */
  getMyPoint(cookie: string): Promise<Point>
  /** Takes the points that an order was paid with off the shopper's balance. */
  updatePoints(cookie: string, order: { id: string }): Promise<void>
}

interface OrderServices {
  /** `order` is the body that `Order.toJson` writes. A retry must send the very same body. */
  createOrder(request: { order: JsonRecord; user: Shopper }): Promise<Order>
  /** `token` is the shopper's login cookie. */
  updateOrder(id: string, change: { status: string; token?: string }): Promise<Order>
  /** A page of 20 orders, newest first. */
  getMyOrders(request: { userModel: Shopper; page: number }): Promise<Order[]>
  /** One order of the shopper; refused when it is somebody else's. */
  getOrder(request: { userModel: Shopper; id: string }): Promise<Order>
  /** What a guest's attempt to order has led to: the order's number and how far it is. Empty when there is none. */
  getGuestOrders(request: { attemptId: string }): Promise<Order[]>
  /** The files that the shopper has paid for, over all orders. */
  getDownloads(user: User): Promise<Download[]>
  getOrderNote(request: { userModel: Shopper; orderId: string }): Promise<OrderNote[]>
  /** The shipments of an order. */
  getAllTracking(request: { userModel: Shopper; orderNumber: string }): Promise<AfterShip>
}

interface BlogRequest {
  /** A blog section of the layout configuration. */
  readonly config: { category?: string | number; limit?: number }
  readonly lang?: string
  readonly page?: number
  readonly isFresh?: boolean
}
