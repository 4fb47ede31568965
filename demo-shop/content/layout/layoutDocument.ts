/*
 * Writes the document that describes the app's look: colours, tabs, drawer, first screens and home
 * page. Each call builds it for one address and one language, which reach the home page through
 * `home`. `changeLayout` works on documents of this shape and knows some of the keys by name, so
 * renaming `HorizonLayout` or the two vertical ones has to be done there too.
 */
import { categories, categoryOf } from '../categories.ts'
import { uploads } from '../pictures/paths.ts'
import type { Category } from '../types.ts'
import { home } from './home.ts'
import { speaking } from './words.ts'

/**
 * Categories without a parent come first: against one with a parent the result is 0 - 1 = -1. Two
 * of the same sort give 0 and keep their order, as sorting is stable.
 */
const topFirst = (a: Category, b: Category) => Number(a.parent !== undefined) - Number(b.parent !== undefined)

/** The rows of the account. */
export const accountRows = [
  'products',
  'order',
  'wishlist',
  'chat',
  'notifications',
  'point',
  'language',
  'currencies',
  'darkTheme',
  'rating',
  'privacy',
  'about',
]

/** The layout of the app's home page and tabs, with the shop's address (`https://host`) in its pictures. */
export function layoutDocument(origin: string, language: string): Record<string, unknown> {
  const say = speaking(language)
  // The parts are joined without separators, so `uploads` has to bring the slash on either side
  // and `origin` must not end in one.
  const picture = (path: string) => origin + uploads + path
  // `categories` is copied before sorting, because `sort` works in place and the catalogue holds
  // the same array. `accountRows` isn't copied: all documents share it, so a document shouldn't be
  // changed in place.
  return {
    Setting: {
      MainColor: '#0E7C7B',
      StickyHeader: true,
      ProductListLayout: 'list',
      ratioProductImage: 1.2,
      ProductDetail: 'simpleType',
    },
    TabBar: [
      { layout: 'home', icon: 'home', label: say('Home') },
      {
        layout: 'category',
        icon: 'grid',
        label: say('Categories'),
        categoryLayout: 'card',
        categories: [...categories].sort(topFirst).map(({ id }) => id),
      },
      { layout: 'search', icon: 'search', label: say('Search') },
      { layout: 'cart', icon: 'shopping_bag', label: say('Cart') },
      {
        layout: 'profile',
        icon: 'user',
        label: say('Account'),
        settings: accountRows,
      },
    ],
    Drawer: {
      logo: 'assets/images/logo.png',
      items: ['home', 'categories', 'cart', 'profile', 'web', 'blog', 'login', 'category'].map((type) => ({
        type,
        show: true,
      })),
    },
    Background: { color: '#EAF3F1', height: 0.5 },
    searchSuggestion: ['sneaker', 'linen shirt', 'teapot', 'headphones', 'plant', 'gift'],
    SplashScreen: { type: 'animated', data: 'assets/images/splashscreen.png' },
    OnBoarding: {
      data: [
        {
          title: say('Made to be kept'),
          desc: say('Things from small workshops, mended rather than thrown away.'),
          image: 'assets/images/onboarding-upload.png',
        },
        {
          title: say('At your door tomorrow'),
          desc: say('Order before eleven, pay when the parcel is in your hands.'),
          image: 'assets/images/onboarding-delivery.png',
        },
        {
          title: say('Your corner of the quay'),
          desc: say('Sign in to keep your wishlist and follow your orders.'),
          image: 'assets/images/onboarding-order-completed.png',
        },
      ],
    },
    HorizonLayout: home(language, picture),
    VerticalLayout: { layout: 'menu', name: say('Browse') },
    VerticalLayouts: [{ layout: 'pinterest', name: say('For you'), category: categoryOf('home-living').id }],
  }
}
