import { adSettings } from '@/common/config'

/** An advertising network. The build has none installed. */
export interface AdNetwork {
  showBanner(): void
  hideBanner(): void
  showInterstitialAd(): void
  hideInterstitialAd(): void
  showRewardedVideoAd(): void
}

const noNetwork: AdNetwork = {
  showBanner() {},
  hideBanner() {},
  showInterstitialAd() {},
  hideInterstitialAd() {},
  showRewardedVideoAd() {},
}

/** Shows the one kind of advertising that the settings name, while a screen that carries it is open. */
export class AdvertisingModel {
  #network: AdNetwork

  constructor(network = noNetwork) {
    this.#network = network
  }

  /** A screen with advertising opens. Call the answered function when it closes. */
  adInit(): () => void {
    if (!adSettings.enable) return () => {}
    const network = this.#network
    if (adSettings.type === 'googleBanner') network.showBanner()
    if (adSettings.type === 'googleInterstitial') network.showInterstitialAd()
    if (adSettings.type === 'googleReward') network.showRewardedVideoAd()
    return () => {
      network.hideBanner()
      network.hideInterstitialAd()
    }
  }
}
