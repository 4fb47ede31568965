import { shop, shopUrl } from './shop'

export interface ServerSettings {
  /** The shop platform: "woo", "dokan", "wcfm" and others choose backend, screens and cart. */
  type: string
  /** The shop's WordPress site; ends in "/". */
  url: string
  consumerKey: string
  consumerSecret: string
  /** The shop had no companion plugin when the app was built. */
  lacksPlugin: boolean
  /** Id of a product category that the app never shows. */
  excludedCategory?: string
  /** The WordPress site of the blog: the shop's own unless the build names another. */
  blog: string
  /** Page for a forgotten password; the app's own when empty. */
  forgetPassword: string
  /** Whether pictures come in sizes; absent, `advancedSettings.kIsResizeImage` says it. */
  isCacheImage?: boolean
  /** The app runs inside a layout builder: always a phone's layout. */
  isBuilder?: boolean
}

export const serverSettings: Readonly<ServerSettings> = {
  type: shop.type,
  url: shopUrl,
  consumerKey: shop.consumerKey,
  consumerSecret: shop.consumerSecret,
  lacksPlugin: shop.lacksPlugin,
  blog: shop.blog,
  forgetPassword: '',
}

/** What many screens ask about the shop's platform. */
export const Config = {
  /** A marketplace of several vendors. */
  get isVendorType(): boolean {
    return ['wcfm', 'dokan'].includes(serverSettings.type)
  },
  /** A directory of listings. */
  get isListingType(): boolean {
    return ['listeo', 'listpro', 'mylisting'].includes(serverSettings.type)
  },
}

/** Items of the store `vendelo`. */
export const localStorageKeys = {
  userInfo: 'userInfo',
  shippingAddress: 'shippingAddress',
  recentSearches: 'recentSearches',
  wishlist: 'wishlist',
  cart: 'cart',
} as const

/** Shown where the app speaks of the shop. */
export const shopName: string = shop.name
/** Its logo, a picture of the app or on the web; the name shows when it is empty. */
export const shopLogo: string = shop.logo
/** The picture of the first moment, before the layout has come; again the name when it is empty. */
export const shopSplash: string = shop.splash
/** The shop's own colour, as hex digits, unless the layout names another. */
export const shopColor: string = shop.mainColor

/** The layout of the default language; other languages stand beside it. */
export const appConfigLocation: string = shop.configLocation
