import { existsSync } from 'node:fs'

// What is read first holds.
for (const file of ['.env.local', '.env']) if (existsSync(file)) process.loadEnvFile(file)

// Capacitor's command line reads these by their names.
export const appId = process.env.VITE_ANDROID_ID || 'com.example.storefront'
export const appName = process.env.VITE_SHOP_NAME || 'Storefront'
export const webDir = 'dist'
export const backgroundColor = '#ffffff'
// A debug build would log every request, with the shop's key and the shopper's cookie.
export const loggingBehavior = 'none'
export const plugins = {
  // The app lies under the phone's bars, and keeps clear of them by itself.
  SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover' },
}
