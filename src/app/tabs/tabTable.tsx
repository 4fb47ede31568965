import type { ComponentType } from 'react'
import type { LayoutEntry } from '@/models/LayoutConfig'
import HomeScreen from '@/screens/home/HomeScreen'
import { placeholder } from '../placeholder'
import { CartScreen, SettingScreen } from '../routeTable'

/** What each layout of a tab shows. A view reads its settings from the tab's entry. */
export const tabTable: ReadonlyMap<string, ComponentType<{ entry: LayoutEntry }>> = new Map<
  string,
  ComponentType<{ entry: LayoutEntry }>
>([
  ['home', HomeScreen],
  ['category', placeholder('grid')],
  ['search', placeholder('search')],
  ['cart', () => <CartScreen />],
  ['profile', SettingScreen],
  ['blog', placeholder('book_open')],
  ['wishlist', placeholder('heart')],
  ['page', placeholder('globe')],
  ['html', placeholder('file_text')],
  ['static', placeholder('file_text')],
  ['postScreen', placeholder('file_text')],
  ['story', placeholder('book_open')],
  ['vendors', placeholder('shopping_bag')],
  ['map', placeholder('map_pin')],
  // The marketplaces have nothing to show here.
  ['vendorDashboard', () => null],
])
