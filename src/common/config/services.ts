import { shop } from './shop'

/** Where the home page finds the pictures of a hashtag. */
export const instagramUrl: string = shop.instagramUrl

interface AfterShipSettings {
  /** The shop's server that adds the key and answers for one order; no tracking when empty. */
  serverEndpoint: string
  /** The tracking page that an order opens. */
  tracking_url: string
}

export const afterShipSettings: Readonly<AfterShipSettings> = {
  serverEndpoint: shop.trackingUrl,
  tracking_url: shop.trackingPageUrl,
}

interface CloudSettings {
  /** The demo shop has a cloud of its own at this address. Empty: the Firebase project of the build. */
  demoUrl: string
}

export const cloudSettings: Readonly<CloudSettings> = { demoUrl: shop.demoCloudUrl }

interface OneSignalSettings {
  enable: boolean
  appID: string
}

export const oneSignalSettings: Readonly<OneSignalSettings> = { enable: false, appID: shop.oneSignalAppId }

interface AppRatingSettings {
  /** No entry to rate the app. */
  disable: boolean
  android: string
  ios: string
}

export const appRatingSettings: Readonly<AppRatingSettings> = {
  disable: true,
  android: shop.androidId,
  ios: shop.appStoreId,
}
