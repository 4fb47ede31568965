type kAdType = 'googleBanner' | 'googleInterstitial' | 'googleReward'

interface AdSettings {
  /** When false, no advertising is started or shown. */
  enable: boolean
  type: kAdType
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
 * The shop shows no advertising. Whoever turns it on fills in the units of AdMob, and adds the package
 * `@capacitor-community/admob`; its page says where the phone projects name the app.
 */
export const adSettings: Readonly<AdSettings> = {
  enable: false,
  type: 'googleBanner',
  androidUnitBanner: '',
  androidUnitInterstitial: '',
  androidUnitReward: '',
  iosUnitBanner: '',
  iosUnitInterstitial: '',
  iosUnitReward: '',
  waitingTimeToDisplayInterstitial: 10,
  waitingTimeToDisplayReward: 10,
}
