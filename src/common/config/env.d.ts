/** What a build gives the app: see `.env` for the meaning of each. */
interface ImportMetaEnv {
  /** `yes` where the shop had no companion plugin when the app was built: `scripts/shop/companionPlugin.ts` asks it. */
  readonly VITE_LACKS_PLUGIN?: string
  /** The entries of the home page, for `src/page.ts`, where the layout is a file of the app. */
  readonly VITE_LAYOUT: Record<string, unknown>[]
  readonly VITE_SHOP_NAME?: string
  readonly VITE_MAIN_COLOR?: string
  readonly VITE_LOGO?: string
  readonly VITE_SPLASH?: string
  readonly VITE_LANGUAGE?: string
  readonly VITE_COUNTRY?: string
  readonly VITE_SHOP_TYPE?: string
  readonly VITE_CURRENCY?: string
  readonly VITE_PRICE_FORMAT?: string
  readonly VITE_SHOP_URL?: string
  readonly VITE_BLOG_URL?: string
  readonly VITE_CONSUMER_KEY?: string
  readonly VITE_CONSUMER_SECRET?: string
  readonly VITE_CONFIG_URL?: string
  readonly VITE_PRIVACY_PAGE?: string
  readonly VITE_SHOP_PHONE?: string
  readonly VITE_MESSENGER_PAGE?: string
  readonly VITE_CHAT_ADMIN_EMAIL?: string
  readonly VITE_GOOGLE_API_KEY?: string
  readonly VITE_GOOGLE_MAPS_URL?: string
  readonly VITE_INSTAGRAM_URL?: string
  readonly VITE_MAP_TILES_URL?: string
  readonly VITE_MAP_CREDIT?: string
  readonly VITE_MAP_START?: string
  readonly VITE_GOOGLE_CLIENT_ID?: string
  readonly VITE_GOOGLE_IOS_CLIENT_ID?: string
  readonly VITE_FACEBOOK_APP_ID?: string
  readonly VITE_FACEBOOK_CLIENT_TOKEN?: string
  readonly VITE_APPLE_CLIENT_ID?: string
  readonly VITE_APPLE_REDIRECT_URL?: string
  readonly VITE_STRIPE_PUBLISHABLE_KEY?: string
  readonly VITE_STRIPE_URL?: string
  readonly VITE_RAZORPAY_KEY_ID?: string
  readonly VITE_RAZORPAY_URL?: string
  readonly VITE_PAYMENT_SERVER_URL?: string
  readonly VITE_TRACKING_URL?: string
  readonly VITE_TRACKING_PAGE_URL?: string
  readonly VITE_AVATAR_URL?: string
  readonly VITE_CHAT_PUSH_URL?: string
  readonly VITE_DEMO_CLOUD_URL?: string
  readonly VITE_FIREBASE_API_KEY?: string
  readonly VITE_FIREBASE_PROJECT_ID?: string
  readonly VITE_FIREBASE_DATABASE_URL?: string
  readonly VITE_ONESIGNAL_APP_ID?: string
  readonly VITE_ANDROID_ID?: string
  readonly VITE_APP_STORE_ID?: string
  readonly VITE_IS_WEB?: string
}
