import { demoChanges } from './demoChanges'

/**
 * What belongs to one shop, as the build gives it. Everything here can be read by whoever has the app:
 * a key that must stay secret belongs on a server.
 */
const env: ImportMetaEnv = { ...import.meta.env, ...demoChanges?.env }

/** The shop is where the app is, unless the build names another address. */
export const shopUrl = withSlash(env.VITE_SHOP_URL || (globalThis.location?.origin ?? 'http://localhost'))

function withSlash(address: string): string {
  return address.endsWith('/') ? address : `${address}/`
}

/** An address of the build. One that begins with "/" lies on the shop; an absent one is the empty text. */
function address(value = ''): string {
  return value.startsWith('/') ? new URL(value.slice(1), shopUrl).href : value
}

export const shop = {
  name: env.VITE_SHOP_NAME || 'Shop',
  logo: env.VITE_LOGO ?? '',
  splash: env.VITE_SPLASH ?? '',
  mainColor: env.VITE_MAIN_COLOR ?? '',
  language: env.VITE_LANGUAGE || 'en',
  country: env.VITE_COUNTRY || 'US',
  type: env.VITE_SHOP_TYPE || 'woo',
  lacksPlugin: env.VITE_LACKS_PLUGIN === 'yes',
  currency: env.VITE_CURRENCY || 'USD',
  priceFormat: env.VITE_PRICE_FORMAT ?? '',
  blog: address(env.VITE_BLOG_URL) || shopUrl,
  consumerKey: env.VITE_CONSUMER_KEY ?? '',
  consumerSecret: env.VITE_CONSUMER_SECRET ?? '',
  configLocation: address(env.VITE_CONFIG_URL || 'lib/config/config_en.json'),
  privacyPage: env.VITE_PRIVACY_PAGE ?? '',
  phone: env.VITE_SHOP_PHONE ?? '',
  messengerPage: env.VITE_MESSENGER_PAGE ?? '',
  chatAdminEmail: env.VITE_CHAT_ADMIN_EMAIL ?? '',
  googleApiKey: env.VITE_GOOGLE_API_KEY ?? '',
  googleMapsUrl: address(env.VITE_GOOGLE_MAPS_URL) || 'https://maps.googleapis.com',
  mapTilesUrl: address(env.VITE_MAP_TILES_URL),
  instagramUrl: address(env.VITE_INSTAGRAM_URL) || 'https://www.instagram.com',
  mapCredit: env.VITE_MAP_CREDIT ?? '',
  mapStart: env.VITE_MAP_START ?? '',
  /** The names under which other services know the app, in the form of their dialogs. */
  signIn: {
    google: { webClientId: env.VITE_GOOGLE_CLIENT_ID, iOSClientId: env.VITE_GOOGLE_IOS_CLIENT_ID },
    facebook: { appId: env.VITE_FACEBOOK_APP_ID, clientToken: env.VITE_FACEBOOK_CLIENT_TOKEN },
    apple: { clientId: env.VITE_APPLE_CLIENT_ID, redirectUrl: env.VITE_APPLE_REDIRECT_URL },
  },
  firebase: { apiKey: env.VITE_FIREBASE_API_KEY ?? '', projectId: env.VITE_FIREBASE_PROJECT_ID ?? '' },
  demoCloudUrl: address(env.VITE_DEMO_CLOUD_URL),
  firebaseDatabaseUrl:
    env.VITE_FIREBASE_DATABASE_URL || `https://${env.VITE_FIREBASE_PROJECT_ID}-default-rtdb.firebaseio.com`,
  stripePublishableKey: env.VITE_STRIPE_PUBLISHABLE_KEY ?? '',
  stripeUrl: address(env.VITE_STRIPE_URL) || 'https://api.stripe.com',
  razorpayKeyId: env.VITE_RAZORPAY_KEY_ID ?? '',
  razorpayUrl: address(env.VITE_RAZORPAY_URL) || 'https://checkout.razorpay.com',
  paymentServerUrl: address(env.VITE_PAYMENT_SERVER_URL),
  trackingUrl: address(env.VITE_TRACKING_URL),
  trackingPageUrl: address(env.VITE_TRACKING_PAGE_URL),
  avatarUrl: address(env.VITE_AVATAR_URL),
  chatPushUrl: address(env.VITE_CHAT_PUSH_URL),
  oneSignalAppId: env.VITE_ONESIGNAL_APP_ID ?? '',
  androidId: env.VITE_ANDROID_ID ?? '',
  appStoreId: env.VITE_APP_STORE_ID ?? '',
}
