import type { ComponentType } from 'react'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { placeholder } from '../placeholder'
import HomeScreen from '@/screens/home/HomeScreen'
import { CartScreen, SettingScreen } from '../routeTable'

/** What each layout of a tab shows. A view reads its settings from the tab's entry. */
export const tabTable: ReadonlyMap<string, ComponentType<{ entry: LayoutEntry }>> = new Map<
  string,
  ComponentType<{ entry: LayoutEntry }>
>([
  ['home', HomeScreen],
  ['category', placeholder('Categories')],
  ['search', placeholder('Search')],
  ['cart', () => <CartScreen />],
  ['profile', SettingScreen],
  ['blog', placeholder('Blog')],
  ['wishlist', placeholder('Wishlist')],
  ['page', placeholder('Page')],
  ['html', placeholder('Page')],
  ['static', placeholder('Page')],
  ['postScreen', placeholder('Article')],
  ['story', placeholder('Stories')],
  ['vendors', placeholder('Stores')],
  ['map', placeholder('Stores near you')],
  // The marketplaces have nothing to show here.
  ['vendorDashboard', () => null],
])
