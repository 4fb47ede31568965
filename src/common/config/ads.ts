export type kAdType =
  | 'googleBanner'
  | 'googleInterstitial'
  | 'googleReward'
  | 'facebookBanner'
  | 'facebookInterstitial'
  | 'facebookNative'
  | 'facebookNativeBanner'

export interface AdSettings {
  /** When false, no advertising is started or shown. */
  enable: boolean
  type: kAdType
  hashedIdTestingDevice: string
  bannerAndroidPlacementId: string
  banneriOSPlacementId: string
  interstitialAndroidPlacementId: string
  interstitialiOSPlacementId: string
  nativeAndroidPlacementId: string
  nativeiOSPlacementId: string
  nativeBannerAndroidPlacementId: string
  androidAppId: string
  iosAppId: string
  androidUnitBanner: string
  androidUnitInterstitial: string
  androidUnitReward: string
  iosUnitBanner: string
  iosUnitInterstitial: string
  iosUnitReward: string
  /** Seconds. */
  waitingTimeToDisplayInterstitial: number
  waitingTimeToDisplayReward: number
}

/**
 * The shop shows no advertising. Whoever turns it on fills in the networks' identifiers, and adds the package
 * `@capacitor-community/admob`.
 */
export const adSettings: Readonly<AdSettings> = {
  enable: false,
  type: 'googleBanner',
  hashedIdTestingDevice: '',
  bannerAndroidPlacementId: '',
  banneriOSPlacementId: '',
  interstitialAndroidPlacementId: '',
  interstitialiOSPlacementId: '',
  nativeAndroidPlacementId: '',
  nativeiOSPlacementId: '',
  nativeBannerAndroidPlacementId: '',
  androidAppId: '',
  iosAppId: '',
  androidUnitBanner: '',
  androidUnitInterstitial: '',
  androidUnitReward: '',
  iosUnitBanner: '',
  iosUnitInterstitial: '',
  iosUnitReward: '',
  waitingTimeToDisplayInterstitial: 10,
  waitingTimeToDisplayReward: 10,
}
