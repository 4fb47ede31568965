import type { ComponentType } from 'react'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { entryView } from '@/kit/entryView'
import { readStoryTab, type StoryConfig } from '@/widgets/home/story/readStory'
import { readCategoryTab } from '@/screens/categories/readCategoryTab'
import HomeScreen from '@/screens/home/HomeScreen'
import { readSettingTab } from '@/screens/settings/readSettingTab'
import { lazyScreen } from '../lazyScreen'
import {
  CartScreen,
  CategoriesScreen,
  MapScreen,
  SearchScreen,
  SettingScreen,
  VendorCategoriesScreen,
  WishListScreen,
} from '../routeTable'

const StoryTab = lazyScreen<StoryConfig>(() => import('@/screens/story/StoryScreen'))

/**
 * The screen of each kind of tab, by the `layout` of its entry in the layout document. A screen with settings in that
 * entry has a reader for them; those that few shops have bring it along.
 */
export const tabTable: ReadonlyMap<string, ComponentType<{ entry: LayoutEntry }>> = new Map<
  string,
  ComponentType<{ entry: LayoutEntry }>
>([
  ['home', HomeScreen],
  ['category', entryView(readCategoryTab, CategoriesScreen)],
  ['search', () => <SearchScreen />],
  ['cart', () => <CartScreen />],
  ['profile', entryView(readSettingTab, SettingScreen)],
  ['blog', lazyScreen(() => import('@/screens/blogs/BlogTab'))],
  ['wishlist', () => <WishListScreen />],
  ['page', lazyScreen(() => import('@/screens/pages/WebViewScreen'))],
  ['html', lazyScreen(() => import('@/screens/pages/StaticSite'))],
  ['static', lazyScreen(() => import('@/screens/pages/StaticPage'))],
  ['postScreen', lazyScreen(() => import('@/screens/pages/PostScreen'))],
  ['story', entryView(readStoryTab, StoryTab)],
  ['vendors', entryView(readCategoryTab, VendorCategoriesScreen)],
  ['map', () => <MapScreen />],
  // No marketplace has a screen for this tab.
  ['vendorDashboard', () => null],
])
