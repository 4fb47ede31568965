import type { ComponentType } from 'react'
import type { RouteName, Routes } from '@/routes'
import HomeScreen from '@/screens/home/HomeScreen'
import { lazyScreen } from './lazyScreen'
import { placeholder } from './placeholder'
import { MainTabs } from './tabs/MainTabs'

// The first ones to be fetched ahead, in this order.
export const CartScreen = lazyScreen(() => import('@/screens/cart/CartScreen'))
const ProductDetailScreen = lazyScreen(() => import('@/screens/detail/ProductDetailScreen'))
export const SettingScreen = lazyScreen(() => import('@/screens/settings/SettingScreen'))

/**
 * The screen of every route. A screen is the default export of its file and takes the
 * arguments of its route as props: `lazyScreen(() => import('@/screens/cart/CartScreen'))`.
 */
export const routeTable: { [N in RouteName]: ComponentType<Routes[N]> } = {
  '/home': HomeScreen,
  '/dashboard': MainTabs,
  '/login': lazyScreen(() => import('@/screens/users/LoginScreen')),
  '/register': placeholder('Sign up'),
  '/products': placeholder('Products'),
  '/wishlist': placeholder('Wishlist'),
  '/checkout': lazyScreen(() => import('@/screens/checkout/CheckoutScreen')),
  '/order-received': lazyScreen(() => import('@/screens/checkout/OrderReceivedScreen')),
  '/orders': placeholder('Orders'),
  '/blogs': placeholder('Blog'),
  '/coupons': placeholder('Coupons'),
  '/notify': placeholder('Notifications'),
  '/category': placeholder('Categories'),
  '/cart': CartScreen,
  '/search': placeholder('Search'),
  '/profile': SettingScreen,
  '/update-user': placeholder('Your details'),
  '/vendors': placeholder('Stores'),
  '/create-product': placeholder('New product'),
  '/product-sell': placeholder('Your products'),
  '/list-chat': placeholder('Messages'),
  '/map': placeholder('Stores near you'),
  '/home-search': placeholder('Search'),
  '/category-search': placeholder('Search'),
  '/product-detail': ProductDetailScreen,
  '/store-detail': placeholder('Store'),
  '/detail-blog': placeholder('Article'),
}
