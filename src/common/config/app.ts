import { readCurrency, type Currency } from './readCurrency'
import { shop, shopUrl } from './shop'

export type kBlogLayout = 'fullSizeImageType' | 'halfSizeImageType' | 'oneQuarterImageType'

interface AdvancedSettings {
  DefaultLanguage: string
  /** Layout of the page of a blog post; a plain one when absent. */
  DetailedBlogLayout?: kBlogLayout
  EnablePointReward: boolean
  hideOutOfStock: boolean
  EnableRating: boolean
  /** No stars for a product that nobody rated. */
  hideEmptyProductListRating: boolean
  /** The search also looks for the SKU. */
  EnableSkuSearch: boolean
  showStockStatus: boolean
  /** Columns of the category grids. */
  GridCount: number
  /** Home sections come from the shop's home cache. */
  isCaching: boolean
  /** Picture addresses get a size suffix. */
  kIsResizeImage: boolean
  DefaultCurrency: Currency
  Currencies: Currency[]
  /** Requests to the shop carry the language. */
  isMultiLanguages: boolean
  /** The cart takes over what the signed-in shopper has changed in that of the website. */
  EnableSyncCartFromWebsite: boolean
  /** The cart of the website takes over what is changed here. With both, all devices of a shopper have the same cart. */
  EnableSyncCartToWebsite: boolean
  /** The wishlist shows the expanding cart sheet. */
  EnableShoppingCart: boolean
  /** Chat, push messages and sign-in by phone, for a shop with a Firebase project. */
  EnableFirebase: boolean
  /** Height of a product picture by its width. */
  RatioProductImage: number
  EnableCouponCode: boolean
  ShowCouponList: boolean
  ShowAllCoupons: boolean
  ShowExpiredCoupons: boolean
  /** Pages open inside the current tab, above the tab bar. */
  AlwaysShowTabBar: boolean
  /** Radius of the search for stores near by, in km. */
  QueryRadiusDistance: number
  /** Absent counts as true. */
  OnBoardOnlyShowFirstTime?: boolean
}

const currency = readCurrency(shop.currency, shop.priceFormat)

export const advancedSettings: Readonly<AdvancedSettings> = {
  DefaultLanguage: shop.language,
  DetailedBlogLayout: 'halfSizeImageType',
  EnablePointReward: false,
  hideOutOfStock: false,
  EnableRating: false,
  hideEmptyProductListRating: true,
  EnableSkuSearch: false,
  showStockStatus: false,
  GridCount: 3,
  isCaching: true,
  kIsResizeImage: false,
  DefaultCurrency: currency,
  Currencies: [currency],
  isMultiLanguages: false,
  EnableSyncCartFromWebsite: false,
  EnableSyncCartToWebsite: false,
  EnableShoppingCart: false,
  EnableFirebase: Boolean(shop.firebase.projectId),
  RatioProductImage: 1.2,
  EnableCouponCode: true,
  ShowCouponList: true,
  ShowAllCoupons: true,
  ShowExpiredCoupons: true,
  AlwaysShowTabBar: false,
  QueryRadiusDistance: 10,
}

interface LoginSettings {
  IsRequiredLogin: boolean
  /** Apple, Facebook and Google: in the phone apps only. */
  showAppleLogin: boolean
  showFacebook: boolean
  showGoogleLogin: boolean
  showSMSLogin: boolean
  showPhoneNumberWhenRegister: boolean
  requirePhoneNumberWhenRegister: boolean
}

export const loginSettings: Readonly<LoginSettings> = {
  IsRequiredLogin: false,
  showAppleLogin: false,
  showFacebook: false,
  showGoogleLogin: false,
  showSMSLogin: false,
  showPhoneNumberWhenRegister: false,
  requirePhoneNumberWhenRegister: false,
}

/** Entries of the settings screen when the layout configuration names none. */
export const settingsItems: readonly string[] = ['products', 'wishlist', 'darkTheme', 'order', 'point']

/** Picture behind the head of the settings screen. */
export const settingsBackgroundImage = 'assets/images/settings-background.svg'

/** The number of the shop's privacy page; the app has terms of its own when it is empty. */
export const privacyPage: string = shop.privacyPage

export const aboutUsUrl: string = new URL('about-us', shopUrl).href
