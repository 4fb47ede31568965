import type { ComponentType } from 'react'
import type { RouteName, Routes } from '@/routes'
import { lazyScreen } from './lazyScreen'
import { MainTabs } from './tabs/MainTabs'

// These are prefetched first, in this order.
const ProductDetailScreen = lazyScreen(() => import('@/screens/detail/ProductDetailScreen'))
const ProductsScreen = lazyScreen(() => import('@/screens/products/ProductsScreen'))
export const CartScreen = lazyScreen(() => import('@/screens/cart/CartScreen'))
export const SearchScreen = lazyScreen(() => import('@/screens/search/SearchScreen'))
export const SettingScreen = lazyScreen(() => import('@/screens/settings/SettingScreen'))
export const CategoriesScreen = lazyScreen(() => import('@/screens/categories/CategoriesScreen'))
export const WishListScreen = lazyScreen(() => import('@/screens/wishlist/WishListScreen'))
export const VendorCategoriesScreen = lazyScreen(() => import('@/screens/stores/VendorCategoriesScreen'))
export const MapScreen = lazyScreen(() => import('@/screens/map/MapScreen'))

/**
 * The screen of every route. A screen is the default export of its file and takes the
 * arguments of its route as props: `lazyScreen(() => import('@/screens/cart/CartScreen'))`.
 */
export const routeTable: { [N in RouteName]: ComponentType<Routes[N]> } = {
  '/dashboard': MainTabs,
  '/login': lazyScreen(() => import('@/screens/users/LoginScreen')),
  '/register': lazyScreen(() => import('@/screens/users/RegistrationScreen')),
  '/products': ProductsScreen,
  '/wishlist': WishListScreen,
  '/checkout': lazyScreen(() => import('@/screens/checkout/CheckoutScreen')),
  '/order-received': lazyScreen(() => import('@/screens/checkout/OrderReceivedScreen')),
  '/orders': lazyScreen(() => import('@/screens/orders/OrderListScreen')),
  '/order-detail': lazyScreen(() => import('@/screens/orders/OrderDetail')),
  '/blogs': lazyScreen(() => import('@/screens/blogs/BlogScreen')),
  '/coupons': lazyScreen(() => import('@/screens/cart/coupons/CouponList')),
  '/notify': lazyScreen(() => import('@/screens/notifications/NotificationScreen')),
  '/category': CategoriesScreen,
  '/cart': CartScreen,
  '/search': SearchScreen,
  '/profile': SettingScreen,
  '/update-user': lazyScreen(() => import('@/screens/users/UserUpdate')),
  '/vendors': VendorCategoriesScreen,
  '/create-product': lazyScreen(() => import('@/screens/vendor/CreateProductScreen')),
  '/product-sell': lazyScreen(() => import('@/screens/vendor/ProductSellScreen')),
  '/vendor-orders': lazyScreen(() => import('@/screens/vendor/VendorOrdersScreen')),
  '/list-chat': lazyScreen(() => import('@/screens/chat/ListChatScreen')),
  '/chat': lazyScreen(() => import('@/screens/chat/ChatTab')),
  '/map': MapScreen,
  '/home-search': () => <SearchScreen opensKeyboard />,
  '/category-search': lazyScreen(() => import('@/screens/categories/CategorySearch')),
  '/product-detail': ProductDetailScreen,
  '/store-detail': lazyScreen(() => import('@/screens/store/StoreDetailScreen')),
  '/detail-blog': lazyScreen(() => import('@/screens/blogs/BlogDetailScreen')),
}
