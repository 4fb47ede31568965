/** What a build gives the app: see `.env` for the meaning of each. */
interface ImportMetaEnv {
  readonly VITE_SHOP_URL?: string
  readonly VITE_BLOG_URL?: string
  readonly VITE_CONSUMER_KEY?: string
  readonly VITE_CONSUMER_SECRET?: string
  readonly VITE_CONFIG_URL?: string
  readonly VITE_SHOP_PHONE?: string
  readonly VITE_MESSENGER_PAGE?: string
  readonly VITE_CHAT_ADMIN_EMAIL?: string
  readonly VITE_GOOGLE_API_KEY?: string
  readonly VITE_GOOGLE_MAPS_URL?: string
  readonly VITE_STRIPE_PUBLISHABLE_KEY?: string
  readonly VITE_STRIPE_URL?: string
  readonly VITE_RAZORPAY_KEY_ID?: string
  readonly VITE_PAYMENT_SERVER_URL?: string
  readonly VITE_TRACKING_URL?: string
  readonly VITE_TRACKING_PAGE_URL?: string
  readonly VITE_AVATAR_URL?: string
  readonly VITE_CHAT_PUSH_URL?: string
  readonly VITE_ONESIGNAL_APP_ID?: string
  readonly VITE_ANDROID_ID?: string
  readonly VITE_IOS_ID?: string
  readonly VITE_APP_STORE_ID?: string
  readonly VITE_IS_WEB?: string
}
