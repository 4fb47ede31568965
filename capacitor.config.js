import { builtSettings } from './scripts/shop/shopSettings.ts'

const { VITE_ANDROID_ID, VITE_SHOP_NAME } = builtSettings()

// Capacitor's command line reads these by their names.
export const appId = VITE_ANDROID_ID || 'com.example.storefront'
export const appName = VITE_SHOP_NAME
export const webDir = 'dist'
export const backgroundColor = '#ffffff'
// For whoever can't read small letters.
export const zoomEnabled = true
// A debug build would log every request, with the shop's key and the shopper's cookie.
export const loggingBehavior = 'none'
// As `vite.config.ts` has it. Older ones show a page that says so.
export const android = { minWebViewVersion: 111 }
export const plugins = {
  // The app lies under the phone's bars, and keeps clear of them by itself.
  SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover' },
}

const firebase = ['analytics', 'authentication', 'messaging'].map((name) => `@capacitor-firebase/${name}`)
// Xcode takes these packages for those of Firebase itself, which lie in folders of the same names.
export const experimental = {
  ios: { spm: { packageOptions: Object.fromEntries(firebase.map((name) => [name, { symlink: true }])) } },
}
